using System.Globalization;
using Engine;

namespace Game.Ascension;

/// <summary>The six ranks on a rail: what each asks, how far the player has come, and the way into a run.</summary>
public sealed partial class AscensionTierPicker : Component
{
    public const int Leave = -1, Resume = 6;

    private const string Quiet = "8F9295";

    private static readonly (string Numeral, Color Metal)[] Ranks =
    [
        ("I", Color.Hex("C7AB76")),
        ("II", Color.Hex("B6C9CC")),
        ("III", Color.Hex("DAAC68")),
        ("IV", Color.Hex("CD91A0")),
        ("V", Color.Hex("AAACE1")),
        ("VI", Color.Hex("FFE2A0")),
    ];

    private readonly TaskCompletionSource<int> _choice = new();
    private readonly ProgressState _progress = AscensionSave.Progress();
    private readonly RunState? _run = AscensionSave.Load()?.ascension is { phase: not RunPhase.Finished } run ? run : null;
    private bool _asks;

    public static Color Metal(Tier tier) => Ranks[(int)tier].Metal;

    public Tier SelectedTier { get; private set; }

    /// <summary>A rank for a new run, <see cref="Resume"/> for the saved one, or <see cref="Leave"/>.</summary>
    public Task<int> Choice => _choice.Task;

    private bool IsLocked(Tier tier) => (int)tier > _progress.highestUnlocked;

    private bool IsSavedTier => _run?.tier == SelectedTier;

    private void Select(Tier tier)
    {
        SelectedTier = tier;
        var (locked, metal) = (IsLocked(tier), Metal(tier));
        _art.Tier = tier;
        _crest.Sprite = AscensionArt.Load($"Crowns/Great{tier}");
        _queen.Color = locked ? new Color(0.55f, 0.58f, 0.64f) : Color.White;
        for (var i = 0; i < _court.Count; i++) (_court[i].Node.Active, _court[i].Color) = (i / 2 <= (int)tier / 2, _queen.Color);
        (_rank.Text, _rank.Color, _title.Color) = (Localization.ToUpper(Rules.Name(tier)), metal, metal);
        var best = _progress.bestRound[(int)tier];
        _best.Text = locked ? Tell("ascension_unlock", Rules.Name(tier - 1))
            : best < 1 ? Tell($"ascension_epithet_{tier.ToString().ToLowerInvariant()}")
            : Localization.ToUpper(Tell("ascension_best", best, Rules.RoundCount));
        var armored = Rules.MostArmored(tier);
        _metrics.Text = Tell("ascension_terms", Rules.Multipliers[(int)tier].ToString("0.##", CultureInfo.InvariantCulture), Rules.TurnLimit(tier))
            + (armored > 0 ? Tell("ascension_terms_armored", armored) : "");

        _primary.Interactable = !locked;
        Say(_primary, locked ? Tell("ascension_locked") : IsSavedTier ? Tell("ascension_continue", _run!.round) : Tell("ascension_start", Rules.Name(tier)));
        _secondary.Node.Active = _run != null;
        if (_run != null) Say(_secondary, IsSavedTier ? Tell("ascension_restart") : Tell("ascension_resume", Rules.Name(_run.tier), _run.round, Rules.RoundCount));
        for (var i = 0; i < _seals.Length; i++)
        {
            CourtTheme.Button(_seals[i], i == (int)tier ? CourtButtonRole.Primary : CourtButtonRole.Quiet);
            _icons[i].Color = IsLocked((Tier)i) && i != (int)tier ? new Color(0.7f, 0.7f, 0.75f) : Color.White;
        }
    }

    private static string Tell(string key, params object[] values) => string.Format(Localization.GetString(key), values);

    private static void Say(Button button, string text) => button.Node.GetInChildren<Label>(inactive: true)!.Text = text;

    private void Launch() => Choose(IsSavedTier ? Resume : (int)SelectedTier).Forget();

    private void TakeSecond() => Choose(IsSavedTier ? (int)SelectedTier : Resume).Forget();

    /// <summary>A new run takes the place of the saved one, so that one is asked for.</summary>
    private async Task Choose(int choice)
    {
        if (_asks) return;
        _asks = true;
        var agreed = choice is Leave or Resume || _run == null || await AscensionView.Confirm("ascension_restart", () => [Rules.Name(_run.tier), _run.round, Rules.RoundCount]);
        _asks = false;
        if (agreed) _choice.TrySetResult(choice);
    }

    private async Task ShowRules()
    {
        if (_asks) return;
        _asks = true;
        await AscensionView.Result("ascension_rules_title", () => Localization.GetString("ascension_rules"), "ascension_understood");
        _asks = false;
    }

    protected override void OnDestroyed() => _choice.TrySetCanceled();
}
