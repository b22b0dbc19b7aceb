using Engine;

namespace Game.UI;

/// <summary>
/// Lets the opponent speak during a battle. One line is said at a time; of those that come up meanwhile only the newest waits for
/// its turn.
/// </summary>
public sealed partial class CharacterInterjections : Component
{
    private const double MillisecondsPerLetter = 10;
    private const double SecondsToReadALetter = 0.05;

    /// <summary>Lines are written so fast that a note for every second letter would be a buzz.</summary>
    private const int LettersPerBlip = 7;

    private sealed class State
    {
        public int blackFiguresFallen, blackFiguresEaten;
        public bool multikill;
        public bool firstBloodTriggered;
        public bool multikillTriggered;
    }

    /// <summary>Speaks instead of the round's own character.</summary>
    public Character? _overrideCharacter;

    private SpeechView _view = null!;
    private TypingMachine _typingMachine = null!;
    private ProfileState _profileState = new();
    private State _state = new();
    private Func<Task>? _pendingTask;
    private bool _executingTasks;
    private bool _visible;
    private string? _emote;
    private double _leftToRead;

    public Character? CurrentCharacter { get; private set; }

    /// <summary>The face that the opponent makes, if one is shown.</summary>
    public Sprite? CurrentFace => _view.Avatar?.CurrentFace;

    public string? LastLine { get; private set; }

    /// <inheritdoc cref="SpeechView.ReachesHand"/>
    public bool ReachesHand => _view.ReachesHand;

    /// <summary>Something was said that the player has hardly had the time to read.</summary>
    public bool IsBeingRead => _visible && _leftToRead > 0;

    /// <summary>Menus and explanations lie over the opponent.</summary>
    private static bool IsCovered => Interactions.ScreenIsOpen || GameController.instance is { tutorialController: { HasExplanation: true } };

    /// <inheritdoc cref="SpeechView.IsCovered"/>
    public bool IsCoveredByQueen
    {
        set => _view.IsCovered = value;
    }

    /// <summary>Replays are watched in silence.</summary>
    public bool Muted { get; set; }

    public void SetOverrideCharacter(Character? character) => _overrideCharacter = character;

    protected override void OnCreated()
    {
        _view = new SpeechView(Node, order: 5);
        _typingMachine = new TypingMachine(_view.Message, Node.Add(new TypingBlips { playEveryNCharacters = LettersPerBlip }));
    }

    /// <summary>Eyes are as quick as ever, however fast the pieces move.</summary>
    protected override void OnUpdate()
    {
        if (_leftToRead > 0 && !IsCovered) _leftToRead -= Clocks.Unscaled.Step;
    }

    protected override void OnDestroyed() => Localization.OnLanguageChanged -= OnLanguageChanged;

    public void Init(ProfileState profileState)
    {
        _profileState = profileState;
        _state = new State();
        (_pendingTask, _currentInterjectionSet, CurrentCharacter, _emote, _sayAgain, LastLine, _leftToRead) = (null, null, null, null, null, null, 0);
        UpdateAvatar();
    }

    /// <param name="aboveVerdict">For the last word after a battle.</param>
    public void Show(bool aboveVerdict = false)
    {
        _view.Place(aboveVerdict);
        Logging.Info("Showing interjection view");
        if (!_visible) Localization.OnLanguageChanged += OnLanguageChanged;
        _visible = true;
        UpdateAvatar();
    }

    public void Hide()
    {
        if (!_visible) return;
        Logging.Info("Hiding interjection view");
        _visible = false;
        Localization.OnLanguageChanged -= OnLanguageChanged;
        UpdateAvatar();
    }

    private void UpdateAvatar()
    {
        _view.Present(_visible ? CurrentCharacter : null);
        _view.Container.Active = _visible && CurrentCharacter != null;
        // The face belongs to what still stands in the box.
        if (_emote != null) _view.Avatar.OrNull()?.SetEmote(_emote);
    }

    public Task OnRoundStart()
    {
        _typingMachine.Clear();
        CurrentCharacter = _overrideCharacter ?? Characters.CharacterForRound(_profileState.currentRoundId);
        UpdateAvatar();
        LoadInterjectionSet(CurrentCharacter);
        return RunTask(() => CurrentCharacter is null or Character.SilverQueen or Character.Rigatony ? _view.HideMessageBox(Lifetime) : Say(Occasion.onRoundStart));
    }

    public Task OnNewTurn()
    {
        if (!_state.multikillTriggered && _state.multikill)
        {
            // Who has lost several at once is past remarking on the first.
            (_state.multikillTriggered, _state.firstBloodTriggered) = (true, true);
            return RunTask(() => Say(Occasion.onMultiKill));
        }
        // Asked once more when the line before has been read: others may have followed the first.
        return OneHasFallen ? RunTask(() => OneHasFallen ? OnFirstBlood() : Task.CompletedTask) : Task.CompletedTask;
    }

    private bool OneHasFallen => _state is { firstBloodTriggered: false, blackFiguresEaten: 1, blackFiguresFallen: <= 1 };

    private Task OnFirstBlood()
    {
        _state.firstBloodTriggered = true;
        return Say(Occasion.onFirstBlood);
    }

    public Task OnMidgame() => RunTask(() => Say(Occasion.onMidGame));

    public Task OnEndGamePlayerWinning() => RunTask(() => Say(Occasion.onLateGamePlayerWinning));

    public Task OnEndGamePlayerLosing() => RunTask(() => Say(Occasion.onLateGamePlayerLosing));

    public Task OnRoundWon() => RunVerdict(Occasion.onPlayerVictory);

    public Task OnRoundLost() => RunVerdict(Occasion.onPlayerLoss);

    /// <summary>Waits for no other line to be read.</summary>
    private Task RunVerdict(Occasion verdict)
    {
        _leftToRead = 0;
        return RunTask(() => SayVerdict(verdict));
    }

    /// <summary>Zezu has nothing against either end.</summary>
    private Task SayVerdict(Occasion verdict) => CurrentCharacter == Character.Zezu ? Task.CompletedTask : Say(verdict);

    /// <summary>By whatever cause; after several, the first one taken is no first blood.</summary>
    public void OnFigureFallen(Figure figure)
    {
        if (!Muted && figure.side == PlayerSide.Black) _state.blackFiguresFallen++;
    }

    public void OnFigureEaten(Figure figure)
    {
        if (!Muted && figure.side == PlayerSide.Black) _state.blackFiguresEaten++;
    }

    public void OnMultikill() => _state.multikill |= !Muted;

    /// <summary>Divire takes the loss of his machines personally.</summary>
    public void OnAllPodsDestroyed()
    {
        if (Muted) return;
        LoadInterjectionSet(CurrentCharacter);
        RunTask(OnFirstBlood).Forget();
    }

    public void OnTreatLaunch()
    {
        if (CurrentCharacter == Character.Zezu) RunTask(() => Say(() => Localization.GetString("zezu_woof"))).Forget();
    }

    /// <summary>What was said before can still be read; then the newest line follows.</summary>
    private async Task RunTask(Func<Task> task)
    {
        if (Muted) return;
        _pendingTask = task;
        if (_executingTasks) return;
        _executingTasks = true;
        try
        {
            while (_pendingTask != null)
            {
                await Wait.Until(() => !IsBeingRead, Lifetime);
                // The next battle may have begun meanwhile.
                if (_pendingTask is not { } next) continue;
                _pendingTask = null;
                await Attempt(next);
            }
        }
        finally
        {
            _executingTasks = false;
        }
    }

    private static async Task Attempt(Func<Task> task)
    {
        try
        {
            await task();
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            Logging.Error($"Interjection RunTask failed with: {error}");
        }
    }

    private Task Say(Occasion occasion)
    {
        if (PickInterjectionEntry(_currentInterjectionSet?[occasion]) is not { } entry)
        {
            Logging.Info("Interjection is null - skipping");
            return Task.CompletedTask;
        }
        Logging.Info($"Saying interjection: {entry.text} (emote: {entry.emote}, affection: {entry.affection})");
        _emote = entry.emote;
        _view.Avatar.OrNull()?.SetEmote(_emote);
        // Each language has the same lines in the same places.
        var place = _currentInterjectionSet![occasion]!.IndexOf(entry);
        return Say(() => _currentInterjectionSet?[occasion]?.ElementAtOrDefault(place)?.text);
    }

    /// <param name="line">Asked again when another language is chosen.</param>
    private async Task Say(Func<string?> line)
    {
        if (line() is not { } text) return;
        _sayAgain = line;
        LastLine = text = Cleanup(text);
        if (!_visible || CurrentCharacter is not { } speaker)
        {
            Logging.Info("Message box is not visible - skipping");
            return;
        }
        _typingMachine.Clear();
        _view.MakeRoomFor(text);
        _leftToRead = 1 + text.Length * SecondsToReadALetter;
        await _view.ShowMessageBox(Lifetime);
        // Another language may have been chosen while the box appeared, or the window turned.
        _typingMachine.Clear();
        _view.MakeRoomFor(text);
        await _typingMachine.Type(new SpokenLine(text, Characters.InternalName(speaker)), MillisecondsPerLetter, Lifetime);
    }

    private static string Cleanup(string text) => text.Replace("[i]", "").Replace("[/i]", "");

    /// <summary>What was said last is said again in the new language.</summary>
    private void OnLanguageChanged()
    {
        if (CurrentCharacter is not { } character) return;
        LoadInterjectionSet(character);
        _view.Rename(character);
        if (_sayAgain is { } line) Say(line).Forget();
    }
}
