using Engine;
using Game.Mobile;

namespace Game;

/// <summary>
/// Climbs the ladder by itself, battles cut short, and leaves the game at random moments in every possible way. Each time the next
/// start has to find what was there. Tools and tests let whole campaigns run with it.
/// </summary>
public sealed class CampaignWanderer(string folder, int seed)
{
    private const double Patience = 300;

    private static readonly PresentType[] AllPresents = Enum.GetValues<PresentType>();

    private readonly Dice _dice = new(seed);
    private string _place = "";
    private string _expected = "";
    private int _verdicts;
    private (string Place, string Round) _last;
    private (DiceState? Dice, string Board) _begun;

    /// <summary>What was lost, doubled or stuck.</summary>
    public List<string> Faults { get; } = [];

    /// <summary>How often the game was left at each place.</summary>
    public SortedDictionary<string, int> Stops { get; } = [];

    /// <summary>How often the top of the ladder was reached.</summary>
    public int Climbs { get; private set; }

    /// <summary>How many presents were given away.</summary>
    public int Gifts { get; private set; }

    private static string SlotFile => SaveSlotManager.GetSlotFilePath(0);

    /// <summary>Whether nothing went wrong until the game had been left that often.</summary>
    /// <param name="every">Seconds of play between two stops, on average.</param>
    public bool Run(int stops, double every = 5)
    {
        (DataFolder.Path, GameArguments.gameMode) = (folder, GameArguments.Mode.Story);
        SaveSlotManager.SetCurrentSlot(0);
        var profile = new ProfileState { storedMana = 60, difficulty = Difficulty.Royalty, purchasedFigures = ArmyNotation.Figures("PPPPPPPPNNBBRR") };
        MeetSome(profile);
        ProfileSaver.SaveProfileState(profile);
        (_last, _expected) = (("Opponent", profile.currentRoundId), Describe(profile));
        for (var stop = 0; stop < stops && Faults.Count == 0; stop++) Play(every);
        var left = ProfileSaver.LoadProfileState(0);
        var played = left.totalGamesPlayed;
        Gifts = AllPresents.Length - left.presents.Count;
        if (Faults.Count == 0 && played != _verdicts) Faults.Add($"{_verdicts} verdicts fell, and the campaign counts {played}.");
        return Faults.Count == 0;
    }

    /// <summary>Presents are taken by those whom the player has met before.</summary>
    private void MeetSome(ProfileState profile)
    {
        profile.presents.UnionWith(AllPresents);
        foreach (var character in Enum.GetValues<Character>())
        {
            if (CharacterConversations.Of(character) is { } known && _dice.Float() < 0.7f) profile.storyState.booleans[known.FirstMeeting] = true;
        }
    }

    /// <summary>One start of the program, until it is left.</summary>
    private void Play(double every)
    {
        using var host = new Host(new HostOptions { Data = folder, Seed = _dice.Int(1, int.MaxValue) });
        Log.Written += (text, stack, level) =>
        {
            if (level == LogLevel.Error) Faults.Add($"At {_place}: {text}\n{stack}");
        };
        GameStart.Begin();
        Scenes.Load(GameScene.Name);
        host.StepUntil(() => GameController.instance?.GetCurrentProfileState() != null, 5);
        var profile = GameController.instance!.GetCurrentProfileState();
        var found = Describe(profile);
        if (found != _expected) Faults.Add($"Left at {_place}, and found something else.\n{Difference(_expected, found)}");

        var fights = false;
        var since = Clocks.Real.Seconds;
        while (Faults.Count == 0)
        {
            host.Step(1 / 30f);
            if (GameController.instance.OrNull() is not { } game)
            {
                // The campaign itself leads to the menu or to the credits.
                Notice(profile);
                _place = "Menu";
                break;
            }
            if (Notice(profile)) since = Clocks.Real.Seconds;
            if (!fights && game.IsRunningGame())
            {
                CheckStored(profile);
                CheckBoard(game, profile);
            }
            fights = game.IsRunningGame();
            if (Clocks.Real.Seconds - since > Patience) Faults.Add($"Nothing happens any more at {_place}.");
            if (_dice.Float() < 1 / 30f / every)
            {
                Leave(host, game);
                break;
            }
            Act(game);
        }
        Stops[_place] = Stops.GetValueOrDefault(_place) + 1;
    }

    /// <summary>Everything that the player would miss.</summary>
    private static string Describe(ProfileState profile)
    {
        var copy = new ProfileState(Newtonsoft.Json.JsonConvert.SerializeObject(profile)) { stop = null };
        copy.seenTutorials.Clear();
        // The ending has one of its own.
        copy.unlockedAchievements.Clear();
        return copy.ToJson();
    }

    private static string Difference(string expected, string found)
    {
        var (before, after) = (expected.Split('\n'), found.Split('\n'));
        return string.Join('\n', before.Except(after).Take(8).Select(line => "- " + line).Concat(after.Except(before).Take(8).Select(line => "+ " + line)));
    }

    /// <summary>Follows the campaign from place to place; true when it has moved.</summary>
    private bool Notice(ProfileState profile)
    {
        _place = profile.stop?.place.ToString() ?? "Opponent";
        var now = (_place, profile.currentRoundId);
        // What happens in a battle or in a conversation counts when it has ended; a purchase counts at once.
        if (now != _last || _place is nameof(CampaignPlace.Shop) or nameof(CampaignPlace.Armoury) or nameof(CampaignPlace.Passage)) _expected = Describe(profile);
        if (now == _last) return false;
        if (_place is nameof(CampaignPlace.Victory) or nameof(CampaignPlace.Defeat)) _verdicts++;
        if (_last.Round == Rounds.finalRound && _last.Place is nameof(CampaignPlace.Victory) or nameof(CampaignPlace.Finale) && now.currentRoundId == Rounds.firstRound) Climbs++;
        _last = now;
        return true;
    }

    /// <summary>Whatever was answered, given or bought on the way to a battle would be lost with it otherwise.</summary>
    private void CheckStored(ProfileState profile)
    {
        var file = new ProfileState(File.ReadAllText(SlotFile));
        // The battle plays with the survivors themselves, and a favour may have raised one already.
        file.remainingFiguresThisRound = profile.remainingFiguresThisRound;
        var (now, stored) = (Describe(profile), Describe(file));
        if (now != stored) Faults.Add($"The battle of {profile.currentRoundId} began before this was stored.\n{Difference(stored, now)}");
    }

    /// <summary>A battle that was left begins anew as the same one, down to the dice for its hand.</summary>
    private void CheckBoard(GameController game, ProfileState profile)
    {
        var (dice, board) = (profile.stop?.dice, $"{game.GetCurrentFen()} {Chance.Rules.State}");
        if (dice != null && dice == _begun.Dice && board != _begun.Board) Faults.Add($"The battle of {profile.currentRoundId} is another one.\n- {_begun.Board}\n+ {board}");
        _begun = (dice, board);
    }

    private void Leave(Host host, GameController game)
    {
        switch (_dice.Int(3))
        {
            case 0:
                // What a killed program leaves is its files; an orderly end might still save.
                var left = File.ReadAllBytes(SlotFile);
                host.Dispose();
                File.WriteAllBytes(SlotFile, left);
                break;
            case 1:
                game.ReturnToMainScreen().Forget();
                for (var i = 0; i < 3; i++) host.Step();
                break;
        }
    }

    /// <summary>Mostly listens to the end, so that the answers count.</summary>
    private void Talk()
    {
        if (_dice.Float() < 0.002f) InputSimulator.Press("Skip Dialogue");
        if (Scenes.Find<LinePresenter>() is not { } speech) return;
        speech.RequestHurryUp();
        Click(speech.Node, "Option ");
    }

    private void Click(Node page, string name)
    {
        var buttons = page.GetAllInChildren<Button>().FindAll(button => button.CanBeUsed && button.Name.StartsWith(name, StringComparison.Ordinal));
        if (buttons.Count > 0) _dice.Pick(buttons).Click();
    }

    private void Act(GameController game)
    {
        if (StoryController.isDialogueActive) Talk();
        if (Scenes.Find<PopupDialogue>() is { } question) question.YesClicked();
        if (game.celebrationPopup is { IsVisible: true } popup) popup.Hide(false).Forget();
        if (_dice.Float() > 0.1f) return;
        if (Scenes.Find<SelectPresentView>() is { } presents)
        {
            Click(presents.Node, "");
        }
        else if (game.IsRunningGame())
        {
            game.GetGameState()!.mana += 20;
            InputSimulator.Press(_dice.Float() < 0.02f ? "Lose Battle" : "Skip Battle");
        }
        else if (Scenes.Find<GameOverOverlay>() is { } verdict)
        {
            var answers = verdict.Node.GetAllInChildren<Button>().FindAll(button => button.CanBeUsed);
            if (answers.Count > 0) (_dice.Float() < 0.96f ? answers[0] : _dice.Pick(answers)).Click();
        }
        else if (Scenes.Find<MobileShopView>() is { } shop)
        {
            var offers = shop.Node.GetAllInChildren<Button>().FindAll(button => button.CanBeUsed && (button.Name == "Restock" || button.Name.StartsWith("Buy ", StringComparison.Ordinal)));
            if (offers.Count > 0 && _dice.Float() < 0.6f) _dice.Pick(offers).Click();
            else shop.Finish();
        }
        else if (Scenes.Find<ShrineShop>() is { } shrine)
        {
            if (_dice.Float() < 0.5f) shrine.TrySkip();
            else Scenes.Find<PowerupRenderer>()?.onClick?.Invoke();
        }
        else if (Scenes.FindAll<SelectableCharacter>().Find(character => character.CanBeChosen) is { } companion)
        {
            companion.Get<Button>()!.Click();
            Scenes.Find<FinaleCharacterSelection>()?.Leave();
        }
    }
}
