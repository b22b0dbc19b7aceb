using System.Numerics;
using Engine;

namespace Game;

/// <summary>The presents of a Versus: whose piece stands on its own side's present gets a card and mana; the other side's piece spoils it.</summary>
public sealed partial class GameController
{
    private const float OpeningSeconds = 0.3f;

    public void AnnounceVersusPresents()
    {
        foreach (var side in (PlayerSide[])[PlayerSide.White, PlayerSide.Black])
        {
            // Nobody gets a second one while the first still lies there.
            if (Versus!.presents.Exists(present => present.Owner == side)) continue;
            Versus.presents.Add(HotseatPresent.Announce(this, side, VersusRules.PresentSquare(side)));
        }
    }

    public async Task DropVersusPresents()
    {
        await Task.WhenAll(Versus!.presents.FindAll(present => !present.Landed).ConvertAll(Drop));
        await ResolveVersusPresents();

        Task Drop(HotseatPresent present) =>
            GetFigure(present.Square) is { eaten: false, side: PlayerSide.White or PlayerSide.Black } figure ? present.Drop(GetFigureRenderer(figure)) : present.Drop();
    }

    /// <summary>Opens every present under a piece, and then shows what was in them, one after the other.</summary>
    internal async Task ResolveVersusPresents()
    {
        var collections = new List<(Figure Figure, Vector2 From)>();
        foreach (var present in Versus!.presents.FindAll(present => present.Landed))
        {
            if (GetFigure(present.Square) is not { eaten: false, side: PlayerSide.White or PlayerSide.Black } figure) continue;
            Versus.presents.Remove(present);
            var collected = figure.side == present.Owner;
            if (collected) collections.Add((figure, present.BoxCentre));
            present.Open(collected, GetFigureRenderer(figure)).Forget();
        }
        if (collections.Count == 0) return;
        await WaitUnscaled(OpeningSeconds);
        foreach (var (figure, from) in collections) await CollectVersusPresent(figure, from);
    }

    private async Task CollectVersusPresent(Figure figure, Vector2 from)
    {
        var (side, view) = (figure.side, GetFigureRenderer(figure));
        var hand = HoldsPurse(side) ? _gameState!.hand : Versus!.waitingHand;
        var full = hand.Count >= VersusHandLimit;
        var mana = VersusRules.PresentMana + (full ? VersusRules.HandFullMana : 0);
        GrantManaTo(side, mana);
        view?.PlayManaEarnedAnimation(mana).Forget();
        if (full) return;
        var card = Versus!.Deal();
        audioFx?.OnCardDraw();
        await HotseatCardReveal.Show(this, card, from, PlayerOf(side), toHand: HoldsPurse(side));
        await GiveVersusCard(side, card);
    }
}
