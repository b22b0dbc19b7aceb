namespace Workbench;

/// <summary>Marks a <c>static int Run(Arguments)</c> as a command of the bench; the first word of the usage is its name.</summary>
[AttributeUsage(AttributeTargets.Method)]
internal sealed class CommandAttribute(string usage, string summary) : Attribute
{
    public string Usage { get; } = usage;
    public string Summary { get; } = summary;
    public string Name => Usage.Split(' ')[0];
}
