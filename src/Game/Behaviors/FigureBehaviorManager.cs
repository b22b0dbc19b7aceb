using Engine;
using Game.Behaviors;

namespace Game;

/// <summary>Knows the behaviours, which of them are active for which figure, and tells them what happens.</summary>
public sealed class FigureBehaviorManager
{
    private readonly List<IFigureBehavior> _behaviors = [];
    private Dictionary<Figure, List<IFigureBehavior>> _activeBehaviors = new(ReferenceEqualityComparer.Instance);

    public FigureBehaviorManager()
    {
        RegisterBehavior(new HoleSpawningBehavior());
        RegisterBehavior(new WaldoTeleportBehavior());
        RegisterBehavior(new QueenTransportBehavior());
        RegisterBehavior(new DanceMoveBehaviour());
        RegisterBehavior(new PoisonousBehaviour());
        RegisterBehavior(new RoadrollerBehavior());
    }

    public void RegisterBehavior(IFigureBehavior behavior) => _behaviors.Add(behavior);

    public void Clear() => _activeBehaviors.Clear();

    public Dictionary<Figure, List<IFigureBehavior>> Snapshot() => Copy(_activeBehaviors);

    public void Restore(Dictionary<Figure, List<IFigureBehavior>> snapshot) => _activeBehaviors = Copy(snapshot);

    private static Dictionary<Figure, List<IFigureBehavior>> Copy(Dictionary<Figure, List<IFigureBehavior>> map)
    {
        var copy = new Dictionary<Figure, List<IFigureBehavior>>(ReferenceEqualityComparer.Instance);
        foreach (var (figure, behaviors) in map) copy[figure] = [.. behaviors];
        return copy;
    }

    private static BehaviorContext Context(GameController game, Figure? figure) => new(figure, game.GetCurrentProfileState(), game.GetGameState()!);

    public void OnFigureAdded(GameController gameController, Figure figure) => EvaluateBehavioursToActivate(gameController, figure);

    /// <summary>
    /// Decides once which behaviours follow the figure. Ask again with <paramref name="again"/> when it has gained an effect since.
    /// </summary>
    public void EvaluateBehavioursToActivate(GameController gameController, Figure figure, bool again = false)
    {
        if (_activeBehaviors.ContainsKey(figure) && !again) return;
        var context = Context(gameController, figure);
        var selected = _behaviors.FindAll(behavior => behavior.ShouldActivate(context));
        if (selected.Count == 0) return;
        var known = _activeBehaviors.GetValueOrDefault(figure);
        _activeBehaviors[figure] = selected;
        foreach (var behavior in selected)
        {
            if (known?.Contains(behavior) != true) behavior.OnFigureAdded(gameController, figure);
        }
    }

    public void OnFigureRemoved(GameController gameController, Figure figure)
    {
        if (!_activeBehaviors.Remove(figure, out var behaviors)) return;
        foreach (var behavior in behaviors) behavior.OnFigureRemoved(gameController, figure);
    }

    public void OnFigureEaten(GameController gameController, Figure figure, Figure? attacker) =>
        Tell(gameController, figure, behavior => behavior.OnFigureEaten(gameController, figure, attacker));

    public void OnPostFigureEaten(GameController gameController, Figure figure, Figure? attacker) =>
        Tell(gameController, figure, behavior => behavior.OnPostFigureEaten(gameController, figure, attacker));

    private void Tell(GameController gameController, Figure figure, Action<IFigureBehavior> tell)
    {
        // Asked anew: what counts is how the figure was when it fell, not when it came.
        var context = Context(gameController, figure);
        foreach (var behavior in _behaviors)
        {
            if (behavior.ShouldActivate(context)) tell(behavior);
        }
    }

    public async Task OnTurnEnd(GameController gameController)
    {
        if (Cheats.underTest) await Wait.Seconds(1, gameController.Lifetime);
        foreach (var figure in gameController.GetGameState()!.figures) EvaluateBehavioursToActivate(gameController, figure);

        List<Task>? running = null;
        foreach (var (figure, behaviors) in _activeBehaviors.ToList())
        {
            foreach (var behavior in behaviors)
            {
                var task = Start(() => behavior.OnTurnEnd(gameController, figure));
                if (!task.IsCompletedSuccessfully) (running ??= []).Add(task);
            }
        }
        if (running != null) await Task.WhenAll(running);
    }

    public Task OnTimedMove(GameController gameController, DanceFloor.TimingQuality quality)
    {
        var context = Context(gameController, null);
        return Task.WhenAll(_behaviors.FindAll(behavior => behavior.ShouldActivate(context))
            .ConvertAll(behavior => Start(() => behavior.OnTimedMove(gameController, quality))));
    }

    /// <summary>One that fails at once must not keep the others from starting.</summary>
    private static Task Start(Func<Task> behavior)
    {
        try { return behavior(); }
        catch (Exception error) { return Task.FromException(error); }
    }
}
