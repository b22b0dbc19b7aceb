using Engine;

namespace Game.Tests;

/// <summary>The game as it stands in its main menu, in a folder of its own. A press is over when the menu has answered it.</summary>
public abstract class MenuVisit : IDisposable
{
    private readonly string _data = Directory.CreateTempSubdirectory("velmora-menu").FullName;
    private readonly Host _host;

    protected MenuVisit()
    {
        _host = new Host(new HostOptions { Data = _data });
        GameStart.Begin();
        Scenes.Load(MainMenuScene.Name);
        Step();
    }

    public void Dispose()
    {
        _host.Dispose();
        Directory.Delete(_data, recursive: true);
        GC.SuppressFinalize(this);
    }

    protected void Step()
    {
        for (var i = 0; i < 3; i++) _host.Step();
    }

    protected void Wait(double seconds) => _host.StepUntil(() => false, seconds);

    protected void Press(params Key[] keys)
    {
        foreach (var key in keys)
        {
            Input.InjectKey(key);
            Step();
        }
    }
}
