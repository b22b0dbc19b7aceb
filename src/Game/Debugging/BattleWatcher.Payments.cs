using Engine;
using Game.Mobile;

namespace Game;

/// <summary>Nobody gets anything without paying for it.</summary>
public sealed partial class BattleWatcher
{
    private const string Plays = "[Lifecycle] Playing card - ", Played = "[Lifecycle] Finished playing card - ";

    private (int Turn, int Points)? _beforeCard;
    private (ProfileState Profile, int Belongings, int Mana)? _beforePurchase;

    /// <summary>Cards pay in action points; only one gives some.</summary>
    private void ReadPayment(GameState state, string text)
    {
        if (text.StartsWith(Plays, StringComparison.Ordinal))
        {
            _beforeCard = (state.fullMoveNumber, state.actionPoints);
        }
        else if (text.StartsWith(Played, StringComparison.Ordinal) && _beforeCard is { } before)
        {
            _beforeCard = null;
            var card = state.hand.Find(card => card.name == text[Played.Length..]);
            // Turns pass meanwhile on the dance floor, and each brings new points.
            if (card == null || card.type == CardType.EnergyDrink || before.Turn != state.fullMoveNumber || state.isDanceModeActive) return;
            if (state.actionPoints != before.Points - card.actionPointCost) Report($"{card.type} costs {card.actionPointCost}, but the points went from {before.Points} to {state.actionPoints}");
        }
    }

    private readonly Dictionary<ManaGrant, int> _fanfares = [];
    private int _purse, _won, _told;

    private void BeginEarnings(GameState? state)
    {
        // The last blow of the battle before may still be cheered.
        _fanfares.Clear();
        foreach (var fanfare in Scenes.FindAll<ManaGrant>()) _fanfares[fanfare] = fanfare.Amount;
        (_purse, _won, _told) = (state?.mana ?? 0, 0, 0);
    }

    private void CountEarnings(GameState state)
    {
        _won += Math.Max(0, state.mana - _purse);
        _purse = state.mana;
    }

    /// <summary>
    /// Some of what is won is not told; but whatever "+3" rises from the board has been won. In a Versus, which has two purses and a shop,
    /// a frame may win and spend at once.
    /// </summary>
    private void CheckEarnings(GameController game)
    {
        if (game.IsVersus) return;
        foreach (var fanfare in Scenes.FindAll<ManaGrant>())
        {
            _told += fanfare.Amount - _fanfares.GetValueOrDefault(fanfare);
            _fanfares[fanfare] = fanfare.Amount;
        }
        if (_told <= _won) return;
        Report($"{_told} mana were told in this battle, and {_won} were won");
        _told = int.MinValue;
    }

    private void CheckPurchase(GameController game)
    {
        if (game.GetCurrentProfileState() is not { } profile || Scenes.Find<MobileShopView>() == null)
        {
            _beforePurchase = null;
            return;
        }
        var now = (Profile: profile, Belongings: profile.deck.Count + profile.purchasedFigures.Count + profile.unlockedPowerups.Count, Mana: profile.storedMana);
        if (_beforePurchase is { } before && before.Profile == profile && now.Belongings > before.Belongings && now.Mana >= before.Mana) Report("Something was bought for nothing");
        if (now.Mana < 0) Report($"More was spent than there was: {now.Mana} mana are left");
        _beforePurchase = now;
    }
}
