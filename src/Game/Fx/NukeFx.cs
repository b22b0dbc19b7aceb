/*
 * Plays an explosion from one sheet, cut into two hidden child nodes with a flip book each.
 * Nothing shows until Play is called, which runs the acts in turn and hides each when it is over.
 * The node itself stays, so whoever made it has to remove it.
 */
using System.Numerics;
using Engine;

namespace Game.Fx;

/// <summary>An explosion in two acts, one after the other: the flash, then the fire and its smoke.</summary>
public sealed class NukeFx : Component
{
    /// <summary>
    /// The sheet is split here: 18 frames at 60 per second make a flash of 0.3 seconds, and the
    /// rest is fire.
    /// </summary>
    private const int FlashFrames = 18;
    private const float FramesPerSecond = 60;

    private Node _first = null!, _second = null!;

    /// <param name="size">Of the cell that it fills.</param>
    public static NukeFx Create(Node owner, Vector2 center, float size)
    {
        var node = new Node("Nuke", owner) { Position2 = center, LocalScale = new Vector2(size) };
        return node.Add<NukeFx>();
    }

    protected override void OnCreated()
    {
        var frames = Sprite.Sheet(Resources.Texture("UI/IcbmFx/ImpactAtlas"), 192, 192, 112, new Vector2(0.5f, 50 / 192f));
        (_first, _second) = (Act("Flash", frames[..FlashFrames]), Act("Fire", frames[FlashFrames..]));
    }

    private Node Act(string name, Sprite[] frames)
    {
        var node = new Node(name, Node);
        node.Add(new SpriteDrawing { SortingLayer = SortingLayer.BoardOverlay, Order = 1223 });
        node.Add(new FlipBook { Frames = frames, FramesPerSecond = FramesPerSecond, PlaysAtOnce = false });
        node.Active = false;
        return node;
    }

    /// <summary>Ends when both acts are over.</summary>
    public async Task Play()
    {
        foreach (var act in new[] { _first, _second })
        {
            act.Active = true;
            var book = act.Get<FlipBook>()!;
            book.Play();
            // The finally also runs when the wait is cancelled, perhaps because the node is gone,
            // hence the check before hiding the act. The exception goes on to the caller, and a
            // later act does not start.
            try { await Wait.For(book, Lifetime); }
            finally
            {
                if (act.Exists()) act.Active = false;
            }
        }
    }
}
