using Engine;

namespace Workbench.Commands;

internal static class ShowCommand
{
    [Command("show SCENE [--size 1280x720] [--phone] [--again SECONDS] [--node CONVERSATION]", "opens a scene in a window, to try it by hand; effects play again and again")]
    private static int Run(Arguments arguments)
    {
        using var stage = Stage.Open(arguments, View.Window);
        if (!stage.Load(arguments.Word(0))) return 2;
        if (Stage.TestScenes.GetValueOrDefault(arguments.Word(0)).Lasts is > 0 and var seconds) new Node("Again", Scenes.Persistent).Add(new Again { Scene = arguments.Word(0), Seconds = arguments.Real("again", seconds) });
        stage.Host.Run();
        return stage.Errors > 0 ? 1 : 0;
    }

    /// <summary>Begins a scene anew whenever its effect is over.</summary>
    private sealed class Again : Component
    {
        private float _age;

        public required string Scene { get; init; }
        public required double Seconds { get; init; }

        protected override void OnUpdate()
        {
            _age += Clocks.Unscaled.Step;
            if (_age < Seconds) return;
            _age = 0;
            Scenes.Load(Scene);
        }
    }
}
