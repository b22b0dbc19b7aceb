using System.Globalization;
using Engine;

namespace Game.Ascension;

/// <summary>The six ranks on a rail: what each asks, how far the player has come, and the way into a run.</summary>
public sealed partial class AscensionTierPicker : Component
{
    public const int Leave = -1, Resume = 6;

    private const string Quiet = "8F9295";

    private static readonly (string Numeral, string Epithet, Color Metal)[] Ranks =
    [
        ("I", "A crown is earned.", Color.Hex("C7AB76")),
        ("II", "Rise above your station.", Color.Hex("B6C9CC")),
        ("III", "Command the court.", Color.Hex("DAAC68")),
        ("IV", "Make your name feared.", Color.Hex("CD91A0")),
        ("V", "Let kingdoms tremble.", Color.Hex("AAACE1")),
        ("VI", "There can be only one.", Color.Hex("FFE2A0")),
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
        (_rank.Text, _rank.Color, _title.Color) = (tier.ToString().ToUpperInvariant(), metal, metal);
        var best = _progress.bestRound[(int)tier];
        _best.Text = locked ? $"Conquer {tier - 1} to unlock" : best < 1 ? Ranks[(int)tier].Epithet : $"PERSONAL BEST  {best} / {Rules.RoundCount}";
        var armored = Rules.MostArmored(tier);
        _metrics.Text = string.Create(CultureInfo.InvariantCulture, $"×{Rules.Multipliers[(int)tier]:0.##} target   ·   {Rules.TurnLimit(tier)} turns")
            + (armored > 0 ? $"   ·   {armored} armored" : "");

        _primary.Interactable = !locked;
        Say(_primary, locked ? "Crown locked" : IsSavedTier ? $"Continue · round {_run!.round}" : $"Start {tier}");
        _secondary.Node.Active = _run != null;
        if (_run != null) Say(_secondary, IsSavedTier ? "Start a new run" : $"Resume {_run.tier} · {_run.round}/{Rules.RoundCount}");
        for (var i = 0; i < _seals.Length; i++)
        {
            CourtTheme.Button(_seals[i], i == (int)tier ? CourtButtonRole.Primary : CourtButtonRole.Quiet);
            _icons[i].Color = IsLocked((Tier)i) && i != (int)tier ? new Color(0.7f, 0.7f, 0.75f) : Color.White;
        }
    }

    private static void Say(Button button, string text) => button.Node.GetInChildren<Label>(inactive: true)!.Text = text;

    private void Launch() => Choose(IsSavedTier ? Resume : (int)SelectedTier).Forget();

    private void TakeSecond() => Choose(IsSavedTier ? (int)SelectedTier : Resume).Forget();

    /// <summary>A new run takes the place of the saved one, so that one is asked for.</summary>
    private async Task Choose(int choice)
    {
        if (_asks) return;
        _asks = true;
        var agreed = choice is Leave or Resume || _run == null || await AscensionView.Confirm(
            "Start a new run?", $"Replace your saved {_run.tier} run on round {_run.round}/{Rules.RoundCount}? Unlocked titles stay available.", "Start new run", destructive: false);
        _asks = false;
        if (agreed) _choice.TrySetResult(choice);
    }

    private async Task ShowRules()
    {
        if (_asks) return;
        _asks = true;
        await AscensionView.Result("Earn your crown", "Build your army. Collect cards.\nReach the score target in each of 24 battles before your turns run out.\n\n"
            + "Clear a rank to unlock the next crown.\nArmored enemies arrive from battle 9 at Count and above.", "Got it");
        _asks = false;
    }

    protected override void OnDestroyed() => _choice.TrySetCanceled();
}
