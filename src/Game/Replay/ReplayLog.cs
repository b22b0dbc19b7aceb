namespace Game.Replay;

/// <summary>The record of one battle, as far as a film can use it: the two latest steps and the heaviest of the older ones.</summary>
public sealed class ReplayLog
{
    public const int Recent = 2;
    public const int Highlights = 6;

    public List<ReplayAction> Actions { get; } = [];

    /// <summary>The step that is under way.</summary>
    public ReplayAction? Current { get; private set; }

    /// <summary>The step that won the battle.</summary>
    public ReplayAction? Finisher { get; private set; }

    /// <summary>Whether this battle can be told. It can't with fog, storm, mines, a dance or the war machine.</summary>
    public bool Supported { get; set; } = true;

    /// <summary>Keeps the battle's opening, also when the step itself has been dropped.</summary>
    public ReplayAction? First { get; private set; }

    /// <summary>Drops nothing, for a battle that is played again from its first step to its last.</summary>
    public bool KeepsAll { get; set; }

    public void Clear()
    {
        Actions.Clear();
        First = Finisher = Current = null;
        Supported = true;
    }

    public void Begin(ReplayAction action)
    {
        if (Finisher != null) return;
        Actions.Add(action);
        First ??= action;
        Current = action;
        if (!KeepsAll) Trim();
    }

    public void Trim()
    {
        if (Actions.Count <= Recent) return;
        var older = Actions[..^Recent];
        var kept = older.Where(action => action.Weight > 0).OrderByDescending(action => action.Weight).Take(Highlights).ToHashSet();
        Actions.RemoveAll(action => older.Contains(action) && !kept.Contains(action));
    }

    public void End(ReplayAction? action)
    {
        if (action == null) return;
        action.finished = true;
        if (Current == action) Current = null;
    }

    /// <summary>The player has thought better of it.</summary>
    public void Discard(ReplayAction? action)
    {
        if (action == null || action == Finisher) return;
        Actions.Remove(action);
        if (Current == action) Current = null;
        if (First == action) First = null;
    }

    public void MarkWon() => Finisher ??= Current ?? Actions.LastOrDefault();

    /// <summary>The step before the last blow.</summary>
    public ReplayAction? LeadIn => Finisher != null && Actions.IndexOf(Finisher) is > 0 and var at ? Actions[at - 1] : null;
}
