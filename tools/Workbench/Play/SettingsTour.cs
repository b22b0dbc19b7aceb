using System.Numerics;
using Engine;
using Game;
using Game.Settings;
using Game.UI;

namespace Workbench;

/// <summary>Changes every setting, applies, cancels, resets, and starts the game anew in between to see what has stayed.</summary>
internal sealed class SettingsTour(HostOptions options, SettingsVisitor.Device device)
{
    public List<string> Faults { get; } = [];

    public void Run()
    {
        var applied = "";
        Visit("apply", async visitor =>
        {
            await visitor.ChangeAll(language: 2, volume: 0.4f);
            await visitor.Press("Apply");
            applied = SettingsVisitor.Shown;
            var chosen = new Vector2(SettingsManager.Instance!.Settings.ResolutionWidth, SettingsManager.Instance.Settings.ResolutionHeight);
            Expect("the window's size", Vector2.Min(chosen, Display.Room), Display.Size);
            Expect("the window is full", false, Display.FullScreen);
            Expect("Apply is lit", false, Scenes.FindAll<Button>().Find(button => button.Name == "Apply")!.Interactable);
        });
        Visit("cancel", async visitor =>
        {
            Expect("after a restart", applied, SettingsVisitor.Shown);
            await visitor.ChangeAll(language: 9, volume: 0.8f);
            await visitor.Press("Cancel");
            Expect("the page is open", false, Scenes.Find<SettingsUIManager>() != null);
            await visitor.Open();
            // The window's two rows save at once.
            Expect("after cancelling", WithoutWindow(applied), WithoutWindow(SettingsVisitor.Shown));
        });
        Visit("reset", async visitor =>
        {
            Expect("after cancelling and a restart", WithoutWindow(applied), WithoutWindow(SettingsVisitor.Shown));
            await visitor.Press("Reset");
            Expect("all are defaults", true, SettingsManager.Instance!.Settings.SameAs(GameSettings.CreateDefault()));
            applied = SettingsVisitor.Shown;
        });
        Visit("last start", _ =>
        {
            Expect("after a reset and a restart", applied, SettingsVisitor.Shown);
            return Task.CompletedTask;
        });
    }

    private static string WithoutWindow(string shown) => string.Join(", ", shown.Split(", ").Where((_, row) => row is not (1 or 2)));

    private void Expect<T>(string what, T expected, T found)
    {
        if (!Equals(expected, found)) Faults.Add($"{device}: {what}: {found} instead of {expected}");
    }

    private void Visit(string name, Func<SettingsVisitor, Task> act)
    {
        using var host = new Host(options);
        GameStart.Begin();
        LanguageChoice.Make();
        Scenes.Load(MainMenuScene.Name);
        var visitor = new SettingsVisitor(device);
        async Task Go()
        {
            try
            {
                await visitor.Open();
                await act(visitor);
            }
            catch (Exception error) when (error is InvalidOperationException or TimeoutException)
            {
                Faults.Add($"{name}, {error.Message}");
            }
            Host.Quit();
        }
        host.Step();
        var going = Go();
        if (options.View == View.Window) host.Run();
        else host.StepUntil(() => going.IsCompleted, limit: 300);
        if (!going.IsCompleted) Faults.Add($"{device}: {name} does not end");
    }
}
