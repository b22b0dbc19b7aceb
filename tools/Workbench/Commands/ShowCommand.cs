using Engine;

namespace Workbench.Commands;

internal static class ShowCommand
{
    [Command("show SCENE [--size 1280x720] [--phone]", "opens a scene in a window, to try it by hand")]
    private static int Run(Arguments arguments)
    {
        using var stage = Stage.Open(arguments, View.Window);
        if (!stage.Load(arguments.Word(0))) return 2;
        stage.Host.Run();
        return stage.Errors > 0 ? 1 : 0;
    }
}
