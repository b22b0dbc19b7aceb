using System.Collections;
using System.Reflection;
using Game.Ascension;
using Newtonsoft.Json;

namespace Game;

/// <summary>Whether a saved run can be played on, down to the battle and the dice inside it.</summary>
public static class RunCheck
{
    private static readonly Dictionary<Type, FieldInfo[]> Fields = [];

    /// <summary>Throws for a run that would stumble between its battles.</summary>
    public static void Run(ProfileState profile)
    {
        if (profile.descent != null) NoGaps(profile.descent);
        if (profile.ascension != null) NoGaps(profile.ascension);
    }

    /// <summary>The saved battle, if there is one. Throws when it cannot be taken up again as it was, dice included.</summary>
    public static GameState? Battle(ProfileState profile)
    {
        var (snapshot, chance) = profile.ascension is { } ascension ? (ascension.battleSnapshot, ascension.randomState) : (profile.descent?.battleSnapshot, profile.descent?.randomState);
        if (string.IsNullOrEmpty(snapshot)) return null;
        var state = AscensionSave.Restore(snapshot);
        if (state.ascensionBattle == null) throw new InvalidDataException("The battle has no record of its run.");
        NoGaps(state);
        AscensionSave.ReadChance(chance);
        return state;
    }

    public static void DropBattle(ProfileState profile)
    {
        profile.ascension?.battleSnapshot = null;
        profile.descent?.battleSnapshot = null;
    }

    /// <summary>Lists that must be there and are not, or have holes.</summary>
    private static void NoGaps(object root)
    {
        var seen = new HashSet<object>(ReferenceEqualityComparer.Instance);
        var open = new Stack<object>([root]);
        while (open.TryPop(out var owner))
        {
            if (!seen.Add(owner)) continue;
            if (owner is IEnumerable members)
            {
                foreach (var member in members) Add(member ?? throw new InvalidDataException($"A list of {root.GetType().Name} has a hole."));
                continue;
            }
            foreach (var field in FieldsOf(owner.GetType()))
            {
                var value = field.GetValue(owner);
                if (value != null) Add(value);
                else if (IsNeeded(field)) throw new InvalidDataException($"{owner.GetType().Name} lacks its {field.Name}.");
            }
        }

        void Add(object value)
        {
            if (value is not string && !value.GetType().IsValueType) open.Push(value);
        }
    }

    private static FieldInfo[] FieldsOf(Type type)
    {
        if (Fields.TryGetValue(type, out var known)) return known;
        var own = type.Namespace?.StartsWith(nameof(Game), StringComparison.Ordinal) == true ? type.GetFields(BindingFlags.Public | BindingFlags.Instance) : [];
        return Fields[type] = Array.FindAll(own, field => !field.FieldType.IsValueType && field.FieldType != typeof(string)
            && !typeof(Delegate).IsAssignableFrom(field.FieldType) && field.GetCustomAttribute<JsonIgnoreAttribute>() == null);
    }

    private static bool IsNeeded(FieldInfo field) =>
        typeof(IEnumerable).IsAssignableFrom(field.FieldType) && new NullabilityInfoContext().Create(field).ReadState == NullabilityState.NotNull;
}
