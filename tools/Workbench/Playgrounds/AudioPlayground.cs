using Engine;
using Game.Audio;

namespace Workbench;

/// <summary>The music of a battle goes from part to part without losing its place in the bar.</summary>
internal sealed class AudioPlayground : Component
{
    public required AudioSequence AudioSequence { get; init; }

    [TestScene("music")]
    private static void Build()
    {
        var board = Playground.Board("Music", "It changes every 8 seconds.", "1 to 3: go to a part", "Space: from the start", "S: silence");
        board.Node.Add(new AudioPlayground { AudioSequence = Soundtrack.generic.Make(board.Node).Get<AudioSequence>()! });
    }

    protected override void OnStarted()
    {
        AudioSequence.Play().Forget();
        var part = 0;
        Playground.Repeat(this, 8, () =>
        {
            if (AudioSequence.IsPlaying) GoTo(++part % AudioSequence.sections.Count);
            return Task.CompletedTask;
        }).Forget();
    }

    protected override void OnUpdate()
    {
        if (Input.Take(Key.Space)) AudioSequence.Play().Forget();
        if (Input.Take(Key.S)) AudioSequence.StopSequence();
        for (var part = 0; part < AudioSequence.sections.Count; part++)
        {
            if (Input.Take(Key.Digit1 + part)) GoTo(part);
        }
    }

    private void GoTo(int part) => AudioSequence.SwapToSection(AudioSequence.sections[part].name);
}
