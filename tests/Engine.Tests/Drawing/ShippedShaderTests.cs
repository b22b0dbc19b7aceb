using Xunit;

namespace Engine.Tests;

public sealed class ShippedShaderTests
{
    [Fact]
    public void Every_shader_of_the_game_works_on_this_machine()
    {
        using var easel = new Easel();
        var folder = Resources.PathOf("shaders");
        var names = Directory.EnumerateFiles(folder, "*.glsl", SearchOption.AllDirectories)
            .Select(file => Path.ChangeExtension(Path.GetRelativePath(folder, file), null).Replace('\\', '/'))
            .Where(name => !name.StartsWith("include/", StringComparison.Ordinal))
            .ToList();
        Assert.NotEmpty(names);
        foreach (var name in names) easel.Square("FFFFFF").Material = new Material(name);
        easel.Step();
        Assert.Empty(easel.Troubles);
    }
}
