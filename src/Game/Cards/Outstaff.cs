using Engine;
using Game.Ascension;
using static Game.FigureFilters;

namespace Game.Cards;

/// <summary>Lends a piece to Black for three turns, against mana.</summary>
public sealed class Outstaff() : FigureCard(whiteOnly & notKing & basic), ILastingEffect
{
    private const int Fee = 10, Turns = 3;

    private const string Contract = "outstaff";

    public string TimedKind => Contract;

    /// <summary>It fights for the enemy, and is still the player's own.</summary>
    public static bool IsLent(GameController game, Figure figure) => game.AscensionEffects.timed.Exists(row => row.figure == figure && row.kind == Contract);

    protected override async Task Affect(CardHandler.Context context, Card card, Figure figure)
    {
        var game = context.game;
        game.GrantMana(figure, Fee);
        var view = game.GetFigureRenderer(figure).OrNull();
        var before = view?.figureSprite.Sprite;
        figure.side = PlayerSide.Black;
        game.AscensionSchedule(figure, TimedKind, Turns);
        if (view == null) return;
        await game.Watch(() => view.PlayRecruitReform(before, RecruitKind.Contract));
        if (view.Exists()) view.PlayManaEarnedAnimation(Fee).Forget();
    }

    public void FallDue(GameController game, TimedEffect row) => game.ReturnOutstaffFigure(row.figure!);
}
