namespace Workbench;

/// <summary>Marks a static method without parameters that builds a scene for <c>./dev picture</c>, <c>gallery</c> and <c>show</c>.</summary>
[AttributeUsage(AttributeTargets.Method)]
internal sealed class TestSceneAttribute(string name) : Attribute
{
    public string Name { get; } = name;

    /// <summary>After so many seconds <c>./dev show</c> plays it from the start; 0 lets it go on.</summary>
    public float Lasts { get; init; }
}
