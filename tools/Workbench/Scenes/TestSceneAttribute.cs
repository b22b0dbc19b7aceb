namespace Workbench;

/// <summary>Marks a static method without parameters that builds a scene for <c>./dev picture</c>, <c>gallery</c> and <c>show</c>.</summary>
[AttributeUsage(AttributeTargets.Method)]
internal sealed class TestSceneAttribute(string name) : Attribute
{
    public string Name { get; } = name;
}
