using Engine;

namespace Game;

/// <summary>The places at which the dance floor and the megapiece join a battle. Their rounds are stepped over until the bosses exist.</summary>
public sealed partial class GameController
{
    public Task InitializeDanceModeCancellable()
    {
        if (danceFloor.Exists()) danceFloor.Node.Active = false;
        return Task.CompletedTask;
    }

    public Task ProcessTurnTimingQuality(DanceFloor.TimingQuality quality) => _figureBehaviorManager.OnTimedMove(this, quality);

    /// <summary>A treat falls from above and spins twice.</summary>
    public static async Task PlayDogTreatFallingAnimation(FigureRenderer figureRenderer)
    {
        await Wait.NextFrame(figureRenderer.Lifetime);
        var node = figureRenderer.Node;
        var landing = node.Position;
        node.Position = landing with { Y = landing.Y + 5 };
        node.MoveTo(landing, 0.6f, Ease.OutQuad);
        node.RotateTo(node.LocalRotation + 720, 0.6f, Ease.OutQuad).Then(() => node.LocalRotation = 0);
    }
}
