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
        var bone = new Node("Dog bone", Node) { Position2 = (Scenes.Find("Treat Launch Position") ?? boardRenderer.Node).Position2 };
        bone.Add(new SpriteDrawing { Sprite = Assets.Figure(FigureType.DogTreat, PlayerSide.None), SortingLayer = SortingLayer.BoardOverlay, Order = 1221 });
        audioFx?.OnYeet();
        bone.RotateTo(1200, 1.2f);
        await Wait.For(bone.MoveTo(new Vector3(ThrowTarget, 0), 1.2f, Ease.OutQuad), Lifetime);
        bone.Destroy();
    }

    public async Task SendMegapieceAway()
    {
        var megapiece = _battle.megapiece;
        if (!megapiece.Exists() || _battle.megapieceAi.IsAway) return;
        _battle.megapieceAi.OnGoAway(new MegapieceAi.Context { game = this });
        await Wait.Seconds(0.1, Lifetime);
        if (!megapiece.Exists() || megapiece != _battle.megapiece) return;
        characterInterjections?.OnTreatLaunch();
        await megapiece.Get<MegapieceAnimator>()!.FetchDeparture(ThrowTarget);
    }

    public async Task BringBackMegapiece()
    {
        var megapiece = _battle.megapiece;
        if (!megapiece.Exists() || !_battle.megapieceAi.IsAway) return;
        await _battle.megapieceAi.OnComeBack(new MegapieceAi.Context { game = this });
        if (!megapiece.Exists() || megapiece != _battle.megapiece) return;
        await megapiece.Get<MegapieceAnimator>()!.FetchReturn(megapieceOriginalPosition, () => audioFx?.OnFigureBlocked());
    }
}
