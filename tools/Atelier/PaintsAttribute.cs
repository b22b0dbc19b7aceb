namespace Atelier;

/// <summary>
/// Marks a static method that paints pictures of a group and returns them as a sequence of <see cref="Picture"/>.
/// Adding such a method is all it takes: <c>./dev atelier GROUP</c> finds it, runs it beside the others and saves what it yields.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class PaintsAttribute(string group) : Attribute
{
    public string Group { get; } = group;

    /// <summary>For judging only: shown by <c>--sheet</c>, never saved with the game's pictures.</summary>
    public bool Preview { get; init; }
}
