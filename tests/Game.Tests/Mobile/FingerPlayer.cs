using System.Numerics;
using Engine;
using Game.Mobile;
using Game.Tutorial;

namespace Game.Tests;

/// <summary>Somebody who has a phone and nothing else: whatever they do is a tap on something that they see.</summary>
internal sealed class FingerPlayer : Component
{
    /// <summary>Nobody taps these on the way up.</summary>
    private static readonly string[] Shunned = ["Exit", "Menu", "Pause", "Delete", "Resign", "Main Menu", "Settings", "Deck", "Belongings", "Rules", "Back", "Cancel"];

    private readonly Dice _dice = new(4);
    private Vector2? _next;
    private int _rest;

    /// <summary>How many moves and cards were begun by a tap.</summary>
    public int Moves { get; private set; }
    public int Cards { get; private set; }

    protected override void OnUpdate()
    {
        if (--_rest > 0) return;
        _rest = 6;
        if (_next is { } second)
        {
            _next = null;
            Input.InjectTap(second);
            return;
        }
        if (Scenes.Find<TutorialWindow>() is { } window) Tap(window.Node.Rect!);
        else if (MobileCardInspector.Current is { } details) Tap(_dice.Pick(details.Node.GetAllInChildren<Button>()).Rect);
        else if (GameController.instance.OrNull()?.celebrationPopup is { IsVisible: true }) Input.InjectTap(Graphics.WindowSize / 2);
        else if (GameController.instance.OrNull() is { } game && game.IsRunningGame()) Play(game);
        else TapSomething();
    }

    private void Play(GameController game)
    {
        if (game.OfferedFigures is { Count: > 0 } figures) Input.InjectTap(At(game, _dice.Pick(figures).position));
        else if (game.OfferedCells is { Count: > 0 } cells) Input.InjectTap(At(game, _dice.Pick(cells)));
        else if (Interactions.uxLocked || !(game.CanPlayCards || game.CommanderToMove) || game.CardInPlay) return;
        else if (game.CanPlayCards && _dice.Float() < 0.2f && game.GetCurrentHand()!.Find(card => game.HasEnoughActionPoints(card) && game.handRenderer.GetCardRenderer(card) != null) is { } card)
        {
            Cards++;
            Input.InjectTap(Camera.Main!.WorldToScreen(game.handRenderer.GetCardRenderer(card)!.Node.Position2));
        }
        else if (AutoPlayer.ChooseMove(game, _dice)?.primaryMove is { } move)
        {
            Moves++;
            Input.InjectTap(At(game, move.figure.position));
            _next = At(game, move.toPosition);
        }
    }

    private void TapSomething()
    {
        var buttons = Scenes.FindAll<Button>().FindAll(button => button.CanBeUsed && !Shunned.Contains(button.Name) && button.Node.Rect != null);
        if (buttons.Find(button => button.Name == "Continue") is { } onwards && _dice.Float() < 0.7f) Tap(onwards.Rect);
        else if (buttons.Count > 0 && _dice.Float() < 0.7f) Tap(_dice.Pick(buttons).Rect);
        else Input.InjectTap(Graphics.WindowSize * new Vector2(0.5f, 0.2f + 0.6f * _dice.Float()));
    }

    private static void Tap(Rect rect) => Input.InjectTap(rect.ToScreen(rect.Area.Center));

    private static Vector2 At(GameController game, BoardPosition cell) => Camera.Main!.WorldToScreen(game.boardRenderer.GetCellCenter(cell));
}
