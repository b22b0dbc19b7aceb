using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.UI;

/// <summary>The same page with its buttons one below the other; what is left below them belongs to the film's card.</summary>
public sealed partial class GameOverOverlay : IPhoneLayout
{
    private const float WordsFrom = -66, UsualButtons = -138;

    /// <summary>The smallest phones have no room for both, so what the stairs say takes the reason's place.</summary>
    private bool _rushHintTakesReasonsPlace;

    public void LayOut(MobileViewport viewport)
    {
        // Lying down, a phone has no room above the word: the emblem stands beside it.
        var aside = viewport.Lies ? viewport.Safe.Width / 4 : 0;
        var room = viewport.Safe.Width - 2 * aside - 32;
        Wallpaper.Enlarge(_veil.Node, viewport.Size.Y / _veil.Rect.Height);
        _emblem.Rect.AnchoredPosition = aside > 0 ? new Vector2(-aside, 44) : EmblemPlace;
        _presentation.Node.Rect!.Pin(Alignment.Center, new Vector2(aside, aside > 0 ? 50 : WordPlace.Y), new Vector2(room + 24, 116));
        _reason.Rect.Pin(Alignment.Center, new Vector2(aside, -90), new Vector2(room, 44));
        _hint.Rect.Pin(Alignment.Center, new Vector2(aside, -124), new Vector2(room, 24));
        _reason.MinimumSize = _hint.MinimumSize = 14;
        _rushHintTakesReasonsPlace = false;
        // Room for what the stairs will say, so that no button moves away from the pointer.
        if (_rush is { Node.Active: true }) _hint.ShowWithSigns(_shownHint = _rushHint);
        if (viewport.Lies)
        {
            _hint.StandBelow(_reason.StandBelow(0, room, aside), room, aside);
            TellHint();
            LieInRow(viewport.Safe);
            return;
        }
        var taken = _buttons.Count(button => button.Node.Active) * (ButtonHeight + CourtTheme.ButtonGap);
        var lowest = MathF.Min(UsualButtons, taken - viewport.Safe.Height / 2);
        var below = _reason.StandBelow(WordsFrom, room - 8);
        var top = _hint.StandBelow(below, room - 8) - 10;
        if (top < lowest && _rush is { Node.Active: true })
        {
            _rushHintTakesReasonsPlace = true;
            top = MathF.Min(below, _hint.StandBelow(WordsFrom + 6, room - 8)) - 10;
        }
        TellHint();
        top = Math.Clamp(top, lowest, UsualButtons);
        foreach (var button in _buttons)
        {
            if (!button.Node.Active) continue;
            // Lying down, it may have had smaller ones.
            LettersOf(button).Font = Font.Heading;
            button.Rect.Pin(Alignment.Center, new Vector2(0, top - ButtonHeight / 2), new Vector2(MathF.Min(MathF.Max(WidthOf(button), ButtonWidth), room), ButtonHeight));
            FitLetters(button);
            top -= ButtonHeight + CourtTheme.ButtonGap;
        }
    }

    /// <summary>In a phone that lies down.</summary>
    private void LieInRow(Area safe)
    {
        var shown = _buttons.FindAll(button => button.Node.Active);
        var width = MathF.Min(ButtonWidth + 24, (safe.Width - 32) / shown.Count - CourtTheme.ButtonGap);
        for (var i = 0; i < shown.Count; i++)
        {
            var x = (i - (shown.Count - 1) / 2f) * (width + CourtTheme.ButtonGap);
            shown[i].Rect.Pin(Alignment.Bottom, new Vector2(x, 6), new Vector2(width, ButtonHeight));
            FitLetters(shown[i]);
        }
    }

    public void LayOutWide()
    {
        _rushHintTakesReasonsPlace = false;
        _buttons.ForEach(FitLetters);
    }

    private static void FitLetters(Button button) => LettersOf(button).FitHeading();
}
