using Engine;

namespace Game.UI;

/// <summary>The altar of a run: cards of the deck are chosen, laid into its frames, and burnt for mana. The run is changed and saved before the fire is seen.</summary>
public sealed partial class DescentAltarView : Component
{
    private const float FadeSeconds = 0.35f;

    private readonly TaskCompletionSource _done = new();
    private readonly ProfileState _profile;
    private readonly List<Card> _selected = [];
    private bool _finished;

    private DescentAltarView(ProfileState profile) => _profile = profile;

    public bool IsBurning { get; private set; }

    public int SelectedCount => _selected.Count;

    public int RemainingSacrifices => Math.Max(0, DescentRules.SacrificeLimit - _profile.descent!.sacrificedCards);

    private bool IsClosed => _finished || IsBurning || Interactions.uxLocked;

    /// <summary>Ends when the player leaves.</summary>
    public static async Task Show(ProfileState profile)
    {
        var canvas = Widgets.AddCanvas("Sacrifice altar", 90);
        try
        {
            await canvas.Node.Add(new DescentAltarView(profile))._done.Task;
        }
        finally
        {
            if (canvas.Exists()) canvas.Node.Destroy();
        }
    }

    /// <summary>Chooses a card, or takes it back.</summary>
    public void Toggle(Card card)
    {
        if (IsClosed) return;
        if (!_selected.Remove(card))
        {
            if (_selected.Count >= RemainingSacrifices) return;
            _selected.Add(card);
        }
        Scenes.Find<AudioFx>()?.OnCardDraw();
        LayOffering();
        Refresh();
    }

    public void Burn()
    {
        if (IsClosed || !DescentRules.Sacrifice(_profile, _selected)) return;
        IsBurning = true;
        Refresh();
        Scenes.Find<AudioFx>()?.OnCardDraw();
        BurnOffering().Forget();
    }

    private async Task BurnOffering()
    {
        var burns = new List<DescentOfferingBurn>();
        try
        {
            for (var i = 0; i < _selected.Count; i++) burns.Add(new DescentOfferingBurn(_slots[i].Face!));
            var last = (burns.Count - 1) * DescentOfferingBurn.Stagger;
            _embers.Offerings = burns.Count;
            for (var age = 0f; age < last + DescentOfferingBurn.Duration; age += Clocks.Unscaled.Step)
            {
                for (var i = 0; i < burns.Count; i++) burns[i].Tick(age - i * DescentOfferingBurn.Stagger);
                _embers.Show(age);
                if (age >= last + DescentOfferingBurn.RewardTime) _wallet.Set(_profile.storedMana);
                await Wait.NextFrame(Lifetime);
            }
        }
        finally
        {
            // The sacrifice is booked already, so whatever the fire came to, the player can go on.
            foreach (var burn in burns) burn.Dispose();
            IsBurning = false;
            if (this.Exists()) ClearOffering();
        }
    }

    private void ClearOffering()
    {
        _selected.Clear();
        _embers.Offerings = 0;
        _embers.MarkDirty();
        _wallet.Set(_profile.storedMana);
        LayOffering();
        FillDeck();
        Refresh();
        _page.Choose(RemainingSacrifices > 0 && _deck.Count > 0 ? _deck[0].Button : _leave);
    }

    /// <summary>The player leaves; cards that were only chosen stay in the deck.</summary>
    public void Finish()
    {
        if (IsClosed) return;
        _finished = true;
        _done.TrySetResult();
    }

    protected override void OnUpdate() => _fade.Opacity = MathF.Min(1, _fade.Opacity + Clocks.Unscaled.Step / FadeSeconds);

    protected override void OnDestroyed() => _done.TrySetCanceled();
}
