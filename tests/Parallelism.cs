// There is one running game at a time, so tests take turns.
[assembly: Xunit.CollectionBehavior(DisableTestParallelization = true)]
