using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>What lies on the altar, and what happens when the player reaches for it.</summary>
public sealed partial class ShrineShop
{
    private const float FlashSeconds = 0.3f, ShakeDistance = 0.1f;

    private static readonly Color PriceInk = Color.Hex("38291D"), InsufficientMana = new(1, 0.4f, 0.4f), TooDear = new(0.6f, 0.58f, 0.6f);

    private Color _plateTint = Color.White;

    private void Offer(ShopItem item)
    {
        _price.Text = item.price.ToString(CultureInfo.InvariantCulture);
        _plateTint = _session.GetAvailableMoney() >= item.price ? Color.White : TooDear;
        foreach (var drawing in _priceTag.GetAllInChildren<Drawing>()) drawing.Color = _plateTint;
        _price.Color = PriceInk;
        if (item.data is PowerupType type)
        {
            _offering = PowerupRenderer.Create(_spawnPoint, type, _session.GetAvailableMoney() >= item.price);
            _take = () => Buy(item).Forget();
        }
        else
        {
            _offering = PowerupRenderer.CreateScroll(_spawnPoint);
            _take = () => TakeScroll(item);
        }
        _offering.onClick = _take;
        _offering.onOffered = () => _offered.Begin();
    }

    /// <summary>Neither buying nor going on can be taken back.</summary>
    private bool Answers => _acceptingInput && !_purchasing && !Interactions.uxLocked && _offered.IsOver;

    private async Task Buy(ShopItem item)
    {
        if (!Answers) return;
        if (_session.GetAvailableMoney() < item.price)
        {
            Logging.Info($"Not enough mana to purchase {item.data}");
            PlayInsufficientManaEffect(_offering!.Node);
            return;
        }
        _purchasing = true;
        try
        {
            _session.OnPurchase(item);
            _session.WithdrawMoney(item.price);
            _funds.SetMana(_session.GetAvailableMoney()).Forget();
            FadePriceTag();
            Scenes.Find<AudioFx>()?.OnCelebration();
            await _offering!.PlayPurchaseAnimation();
            _focus?.Deactivate();
            _offering.Node.Destroy();
        }
        finally
        {
            // Whatever went wrong, the player is not left before an altar that answers to nothing.
            _done.SendSignal(this);
        }
    }

    private void TakeScroll(ShopItem item)
    {
        if (!Answers) return;
        _purchasing = true;
        _focus?.Deactivate();
        _session.OnPurchase(item);
        FadePriceTag();
        Scenes.Find<AudioFx>()?.OnCelebration();
        _offering!.Node.Destroy();
        _done.SendSignal(this);
    }

    private void FadePriceTag()
    {
        foreach (var drawing in _priceTag.GetAllInChildren<Drawing>())
        {
            Tween.Value(drawing.Color.A, 0, 0.5f, opacity => drawing.Color = drawing.Color.WithAlpha(opacity), Ease.InCubic, _priceTag);
        }
    }

    /// <summary>The tag keeps the warning's colour until the player leaves.</summary>
    private void PlayInsufficientManaEffect(Node thing)
    {
        Tween.CancelAll(thing);
        var rest = Vector3.Zero;
        thing.LocalPosition = rest;
        Tween.Run(0.05f, t => thing.LocalPosition = rest - new Vector3(ShakeDistance * t, 0, 0), owner: thing)
            .Repeat(6, pingPong: true).Then(() => thing.LocalPosition = rest);
        foreach (var drawing in _priceTag.GetAllInChildren<Drawing>())
        {
            var own = drawing is WorldText ? PriceInk : _plateTint;
            var warning = own * InsufficientMana;
            Tween.Run(FlashSeconds, t => drawing.Color = Color.Lerp(warning, own, t), Ease.InOutCubic, _priceTag).Repeat(2, pingPong: true);
        }
        Scenes.Find<AudioFx>()?.OnError();
    }

    /// <summary>As in the other shops, a click on the price buys.</summary>
    private sealed class PricePlate : Component, IPointerClick
    {
        public required Action Clicked { get; init; }

        public void OnPointerClick(PointerEvent pointer)
        {
            if (pointer.Button == PointerButton.Left) Clicked();
        }
    }
}
