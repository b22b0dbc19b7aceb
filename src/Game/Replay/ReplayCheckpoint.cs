using System.Collections;
using System.Reflection;
using Engine;

namespace Game.Replay;

/// <summary>The writable fields of one object as they were. Lists, sets and maps are copied, whatever else they hold is shared.</summary>
internal sealed class FieldCopy
{
    private static readonly Dictionary<Type, FieldInfo[]> Cache = [];

    private readonly FieldInfo[] _fields;
    private readonly object?[] _values;

    public FieldCopy(object target)
    {
        Target = target;
        _fields = Fields(target.GetType());
        _values = Array.ConvertAll(_fields, field => Copy(field.GetValue(target)));
    }

    public object Target { get; }

    public void Restore()
    {
        for (var i = 0; i < _fields.Length; i++) _fields[i].SetValue(Target, Copy(_values[i]));
    }

    public static FieldInfo[] Fields(Type type)
    {
        if (Cache.TryGetValue(type, out var known)) return known;
        var fields = new List<FieldInfo>();
        for (var level = type; level != null && level != typeof(object); level = level.BaseType)
        {
            const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
            fields.AddRange(level.GetFields(Own).Where(field => !field.IsInitOnly));
        }
        return Cache[type] = [.. fields];
    }

    public static object? Copy(object? value)
    {
        if (value is Array array) return array.Clone();
        if (value is null or string || value.GetType() is not { IsGenericType: true } type) return value;
        var kind = type.GetGenericTypeDefinition();
        return kind == typeof(List<>) || kind == typeof(HashSet<>) || kind == typeof(Dictionary<,>) ? Activator.CreateInstance(type, value) : value;
    }
}

/// <summary>
/// One moment of a running battle. It is put back into the very objects that it was taken of, so that moves and answers which refer to
/// them hold after a rollback, too. Restoring it any number of times gives the same battle.
/// </summary>
public sealed class ReplayCheckpoint
{
    private readonly FieldCopy _state;
    private readonly List<FieldCopy> _figures = [];
    private readonly List<FieldCopy> _records;
    private readonly List<(IList Live, IList Saved)> _lists = [];
    private readonly Action? _restoreController;

    internal readonly DiceState random;

    public ReplayCheckpoint(GameState state, IEnumerable<Figure?> figures, IEnumerable<IList> lists, Action? restoreController)
    {
        _state = new FieldCopy(state);
        _records = state.ascensionBattle?.Records().ConvertAll(record => new FieldCopy(record)) ?? [];
        var seen = new HashSet<Figure>(ReferenceEqualityComparer.Instance);
        foreach (var figure in figures)
        {
            if (figure != null && seen.Add(figure)) _figures.Add(new FieldCopy(figure));
        }
        foreach (var list in lists) _lists.Add((list, (IList)FieldCopy.Copy(list)!));
        _restoreController = restoreController;
        random = Chance.Rules.State;
    }

    /// <summary>The living state, not a copy.</summary>
    public GameState State => (GameState)_state.Target;

    public IEnumerable<Figure> Figures => _figures.Select(copy => (Figure)copy.Target);

    public void Restore()
    {
        _state.Restore();
        foreach (var figure in _figures) figure.Restore();
        foreach (var record in _records) record.Restore();
        foreach (var (live, saved) in _lists)
        {
            live.Clear();
            foreach (var entry in saved) live.Add(entry);
        }
        _restoreController?.Invoke();
        Chance.Rules.State = random;
    }
}

/// <summary>Whom a film counts among the player's opponents.</summary>
public static class Opponents
{
    public static bool Is(Figure figure) =>
        figure.side is PlayerSide.Black or PlayerSide.Corrupted
        && figure.type is not (FigureType.Wall or FigureType.Present or FigureType.Hole or FigureType.DogTreat);
}
