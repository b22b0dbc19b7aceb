using Engine;
using Game;
using Quorvel;

namespace Workbench.Commands;

internal static class UciCommand
{
    [Command("uci [--log FILE]", "lets a chess program play against the game's engine")]
    public static int Run(Arguments arguments)
    {
        using var log = arguments.Has("log") ? new StreamWriter(arguments.Option("log"), append: true) : null;
        using var engine = new EngineUCI(Console.Out, BrannockAi.ReadBook(Resources.Text("Book.txt")), log);
        Bot.WarmUp();
        while (Console.ReadLine() is { } line && engine.ReceiveCommand(line))
        {
        }
        return 0;
    }
}
