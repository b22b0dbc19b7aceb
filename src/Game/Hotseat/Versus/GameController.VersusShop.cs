using Engine;

namespace Game;

/// <summary>The shop that both sides of a Versus share, and pieces as its currency.</summary>
public sealed partial class GameController
{
    private static readonly FigureFilter OwnPiece = FigureFilters.whiteOnly & FigureFilters.notKing;

    private HotseatVersusShop? _versusShop;
    private HotseatSacrificeMarks? _sacrificeMarks;

    /// <summary>A piece is being chosen that pays with itself.</summary>
    public bool Sacrificing { get; private set; }

    public int Mana => _gameState?.mana ?? 0;

    /// <summary>Only in one's own turn, with nothing else in hand.</summary>
    public bool CanUseVersusShop =>
        IsVersus && SideToAct != null && Versus?.purse == ActingSide && HandsAreFree && _battle.draggedFigure == null;

    /// <summary>A lone king has nobody to send away.</summary>
    public bool CanSacrifice => CanUseVersusShop && _gameState!.figures.Exists(static figure => OwnPiece(figure));

    public int VersusPrice(int slot) => CardTypes.ShopPrice(Versus!.stock[slot]!.type);

    public bool CanBuyVersusCard(int slot) => CanUseVersusShop && !VersusHandFull && Mana >= VersusPrice(slot);

    public void BuyVersusCard(int slot)
    {
        if (!CanBuyVersusCard(slot)) return;
        var card = Versus!.stock[slot]!;
        _gameState!.mana -= VersusPrice(slot);
        Versus.Replace(slot);
        AddCardToHand(card).Forget();
        SaveAscensionBoundary();
    }

    public void CancelVersusSacrifice()
    {
        if (Sacrificing) _cancelCardSelectionRequested = true;
    }

    public async Task SacrificeForVersusShop()
    {
        if (!CanSacrifice || Sacrificing) return;
        Sacrificing = true;
        _sacrificeMarks ??= HotseatSacrificeMarks.Create(this);
        try
        {
            if (await SelectFigure(OwnPiece, applyEffect: false) is not { } figure) return;
            // Choosing it here is not choosing it for a move.
            _gameState!.selectedFiguresThisTurn.Remove(figure);
            if (!OwnPiece(figure)) return;
            var amount = VersusRules.SacrificeMana(figure);
            if (GetFigureRenderer(figure).OrNull() is { } view)
            {
                view.PlayManaEarnedAnimation(amount).Forget();
                view.PlayBurnAnimation().Forget();
            }
            GrantManaTo(figure.side, amount);
            await RemoveFigureCancellable(figure, animated: false, shatter: false, replaced: false);
            audioFx?.OnCardDraw();
            Versus!.Restock();
        }
        catch (UserInterruptedException) { }
        finally
        {
            (Sacrificing, _cancelCardSelectionRequested) = (false, false);
            RenderState(false);
        }
        CheckPersistentBattleEnd();
        SaveAscensionBoundary();
    }
}
