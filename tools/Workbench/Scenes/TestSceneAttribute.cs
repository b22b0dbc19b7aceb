namespace Workbench;

/// <summary>Marks a static method without parameters that builds a scene for <c>./dev picture</c> and <c>./dev gallery</c>.</summary>
[AttributeUsage(AttributeTargets.Method)]
internal sealed class TestSceneAttribute(string name) : Attribute
{
    public string Name { get; } = name;
}
