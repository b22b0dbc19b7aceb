using System.Numerics;
using Engine;

namespace Game;

/// <summary>The treat that falls, the bone that is thrown, and the megapiece's two ways.</summary>
public sealed partial class GameController
{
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

    /// <summary>Far beyond the upper edge, where bones fly and dogs follow.</summary>
    private static readonly Vector2 ThrowTarget = new(-7, 15);

    public async Task LaunchTreat()
    {
        var bone = DogBone.Create(Node, Scenes.Find("Treat Launch Position")!.Position2);
        audioFx?.OnYeet();
        await Watch(() => bone.Launch(ThrowTarget));
        bone.Node.Destroy();
    }

    public async Task SendMegapieceAway()
    {
        var megapiece = _battle.megapiece;
        if (!megapiece.Exists() || _battle.megapieceAi.IsAway) return;
        _battle.megapieceAi.OnGoAway(new MegapieceAi.Context { game = this });
        await Wait.Seconds(0.1, Lifetime);
        if (!megapiece.Exists() || megapiece != _battle.megapiece) return;
        characterInterjections?.OnTreatLaunch();
        await Watch(() => megapiece.Get<MegapieceAnimator>()!.FetchDeparture(ThrowTarget));
    }

    public async Task BringBackMegapiece()
    {
        var megapiece = _battle.megapiece;
        if (!megapiece.Exists() || !_battle.megapieceAi.IsAway) return;
        await _battle.megapieceAi.OnComeBack(new MegapieceAi.Context { game = this });
        if (!megapiece.Exists() || megapiece != _battle.megapiece) return;
        await Watch(() => megapiece.Get<MegapieceAnimator>()!.FetchReturn(megapieceOriginalPosition, () => audioFx?.OnFigureBlocked()));
    }
}
