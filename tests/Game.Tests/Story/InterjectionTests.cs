using Engine;
using Game.Cards;
using Game.UI;
using Newtonsoft.Json;
using Xunit;

namespace Game.Tests;

public sealed class InterjectionTests
{
    private static readonly string[] Sets =
    [
        "guard", "commander", "blood_queen", "blood_queen_major", "mel_queen", "zezu", "zezu_talk", "divire_van_dijk", "divire_van_dijk_no_bots",
        "mimic_queen_guard", "mimic_queen_mel_queen", "mimic_queen_zezu", "dance_monarch",
    ];

    /// <summary>The Knight's battles are over before their middle; Divire's machines still stand at the beginning of his.</summary>
    private static bool NeverComesUp(string set, CharacterInterjections.Occasion occasion) => set switch
    {
        "guard" => occasion is CharacterInterjections.Occasion.onMidGame or CharacterInterjections.Occasion.onLateGamePlayerWinning or CharacterInterjections.Occasion.onLateGamePlayerLosing,
        "divire_van_dijk_no_bots" => occasion == CharacterInterjections.Occasion.onRoundStart,
        _ => false,
    };

    private static CharacterInterjections.InterjectionSet Read(string path) =>
        JsonConvert.DeserializeObject<CharacterInterjections.InterjectionSet>(Resources.Text(path)!)!;

    /// <summary>A change of language finds the line that was said by its place in the list.</summary>
    [Fact]
    public void Every_set_has_a_line_for_each_occasion_and_the_same_in_every_language()
    {
        foreach (var name in Sets)
        {
            var english = Read(CharacterInterjections.PathOf(name, "en"));
            foreach (var language in Languages.Codes)
            {
                var path = CharacterInterjections.PathOf(name, language);
                if (!Resources.Exists(path)) continue;
                var set = Read(path);
                foreach (var occasion in Enum.GetValues<CharacterInterjections.Occasion>())
                {
                    if (NeverComesUp(name, occasion))
                    {
                        Assert.True(set[occasion] == null, $"{path}: {occasion} is never said");
                        continue;
                    }
                    Assert.True(set[occasion] is { Count: > 0 }, $"{path}: {occasion}");
                    Assert.Contains(set[occasion]!, entry => entry.affection == 0);
                    Assert.All(set[occasion]!, entry => Assert.True(AvatarRenderer.Knows(entry.emote!), $"{path}: {entry.emote}"));
                    Assert.Equal(english[occasion]!.Select(entry => (entry.emote, entry.affection)), set[occasion]!.Select(entry => (entry.emote, entry.affection)));
                }
            }
        }
    }

    [Fact]
    public void While_the_silver_queen_speaks_no_other_name_stands_below_hers()
    {
        using var battle = new Battle(new ProfileState { currentRoundId = Rounds.GENERAL }, "4k3/8/8/8/8/8/4P3/R3K3");
        string[] Names() => [.. Scenes.FindAll<Label>().FindAll(label => label.Enabled && label.Name == "Name" && label.Node.Parent!.Name == "Box").Select(label => label.Text)];
        string[] general = ["GENERAL"], queen = ["SILVER QUEEN"];
        Assert.True(battle.Host.StepUntil(() => Names().SequenceEqual(general), 5));

        var speaks = battle.Game.queenInterjections!.OnFigureProtected();
        Assert.Equal(queen, Names());
        Assert.True(battle.Host.StepUntil(() => speaks.IsCompleted, 10));
        Assert.Equal(general, Names());
    }

    [Fact]
    public void A_card_that_is_pointed_at_does_not_slide_under_a_long_speech()
    {
        using var battle = new Battle(new ProfileState { currentRoundId = Rounds.GENERAL }, "4k3/8/8/8/8/8/4P3/R3K3", "", Card.armor, Card.nope, Card.wall, Card.freeze);
        battle.Game.tutorialController!.Clear();
        var speaker = battle.Game.characterInterjections!;
        Assert.True(battle.Host.StepUntil(() => speaker.IsBeingRead, 15));
        battle.Game.tutorialController.Clear();
        var box = speaker.Node.GetAllInChildren<Label>().Find(label => label.Name == "Text")!.Node.Parent!;
        foreach (var lines in (int[])[2, 3])
        {
            box.Rect!.Height = 36 + 22 * lines;
            foreach (var card in Scenes.FindAll<CardRenderer3D>())
            {
                card.OnFocusEnter();
                battle.Host.StepUntil(() => false, limit: 0.5f);
                Assert.InRange(card.bounds.Max.Y, -10, box.Rect.Area.Transform(box.World).Y);
                card.OnFocusExit();
            }
        }
    }

    [Fact]
    public void The_opponent_remarks_on_the_first_loss_and_likes_whom_it_likes()
    {
        using var battle = new Battle(new ProfileState { currentRoundId = Rounds.GENERAL }, "4k3/8/8/8/8/8/4P3/R3K3");
        var speaker = battle.Game.characterInterjections!;
        Assert.True(battle.Host.StepUntil(() => speaker.LastLine != null, 5));
        Assert.Equal(Character.General, speaker.CurrentCharacter);
        Assert.NotNull(speaker.CurrentFace);

        // One is said now; of the others only the newest is still worth saying afterwards.
        speaker.OnFigureEaten(new Figure(FigureType.Pawn, PlayerSide.Black, new BoardPosition(0, 6)));
        speaker.OnMidgame().Forget();
        var first = speaker.LastLine;
        speaker.OnEndGamePlayerLosing().Forget();
        speaker.OnNewTurn().Forget();
        Assert.True(battle.Host.StepUntil(() => speaker.LastLine != first, 8));
        Assert.Contains(speaker.LastLine, Read("interjections/commander/emote.json").onFirstBlood!.Select(entry => entry.text));

        var entries = new[] { 0, 2, 5 }.Select(affection => new CharacterInterjections.InterjectionEntry { affection = affection }).ToList();
        battle.Game.GetCurrentProfileState().storyState.SetAffectionLevel("Commander", 2.9f);
        var picked = Enumerable.Range(0, 60).Select(_ => speaker.PickInterjectionEntry(entries)!.affection).Distinct().Order();
        Assert.Equal([0, 2], picked);
        Assert.Empty(battle.Errors);
    }

    [Fact]
    public void Several_losses_at_once_are_remarked_on_once()
    {
        var profile = new ProfileState { currentRoundId = Rounds.GENERAL, seenTutorials = [.. Enum.GetValues<TutorialType>()] };
        using var battle = new Battle(profile, "4k3/8/8/8/8/8/4P3/R3K3");
        var speaker = battle.Game.characterInterjections!;
        Assert.True(battle.Host.StepUntil(() => speaker.IsBeingRead, 15));
        speaker.OnMultikill();
        foreach (var remarks in (bool[])[true, false])
        {
            Assert.True(battle.Host.StepUntil(() => !speaker.IsBeingRead, 15));
            speaker.OnNewTurn().Forget();
            Assert.Equal(remarks, battle.Host.StepUntil(() => speaker.IsBeingRead, 2));
        }
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void No_first_loss_is_remarked_on_when_others_have_followed_meanwhile(int losses)
    {
        using var battle = new Battle(new ProfileState { currentRoundId = Rounds.GENERAL }, "4k3/8/8/8/8/8/4P3/R3K3");
        var speaker = battle.Game.characterInterjections!;
        Assert.True(battle.Host.StepUntil(() => speaker.IsBeingRead, 15));
        for (var i = 0; i < losses; i++)
        {
            speaker.OnFigureEaten(new Figure(FigureType.Pawn, PlayerSide.Black, new BoardPosition(i, 6)));
            speaker.OnNewTurn().Forget();
        }
        var greeting = speaker.LastLine;
        Assert.Equal(losses == 1, battle.Host.StepUntil(() => speaker.LastLine != greeting, 12));
    }

    [Theory]
    [InlineData("4k2r/ppp4p/8/8/8/8/4P3/R3K3", true)]
    [InlineData("4k2r/1pp4p/1N6/8/8/8/4P3/R3K3", false)]
    public void A_rocket_is_remarked_on_when_it_takes_three_of_the_opponents(string fen, bool remarks)
    {
        using var table = new CardTable(new ProfileState { currentRoundId = Rounds.GENERAL }, fen);
        table.Play(Card.Of(CardType.ICBM), "b7");
        table.Turn("a1a2");
        var lines = Read("interjections/commander/emote.json").onMultiKill!.ConvertAll(entry => entry.text);
        Assert.Equal(remarks, table.Battle.Host.StepUntil(() => lines.Exists(line => line == table.Game.characterInterjections!.LastLine), 12));
    }

    /// <summary>Whatever speed the pieces move at, and however long a menu or an explanation lies over it.</summary>
    [Theory]
    [InlineData(2, "")]
    [InlineData(1, "menu")]
    [InlineData(1, "explanation")]
    [InlineData(1, "verdict")]
    public void A_line_stays_until_it_can_have_been_read(float speed, string meanwhile)
    {
        var explains = meanwhile == "explanation";
        var known = Enum.GetValues<TutorialType>().Where(type => !explains || type != TutorialType.Winning);
        using var battle = new Battle(new ProfileState { currentRoundId = Rounds.GENERAL, seenTutorials = [.. known] }, "4k3/8/8/8/8/8/4P3/R3K3");
        var (speaker, menu, tutorials) = (battle.Game.characterInterjections!, battle.Game.menu!, battle.Game.tutorialController!);
        Assert.True(battle.Host.StepUntil(() => !explains && speaker.LastLine != null || tutorials.IsExplaining, 15));
        Clocks.Game.Scale = speed;
        var greeting = speaker.LastLine;
        speaker.OnMidgame().Forget();
        Assert.True(battle.Host.StepUntil(() => speaker.LastLine != greeting, 15));
        var (first, began, covered) = (speaker.LastLine!, Clocks.Real.Seconds, 0.0);
        speaker.OnEndGamePlayerLosing().Forget();
        if (meanwhile == "verdict") speaker.OnRoundLost().Forget();
        if (meanwhile == "menu") menu.Show();
        if (explains || meanwhile == "menu")
        {
            covered = 10;
            Assert.False(battle.Host.StepUntil(() => speaker.LastLine != first, covered));
            menu.Resume();
            tutorials.TryDismissTopTutorial();
        }
        Assert.True(battle.Host.StepUntil(() => speaker.LastLine != first, 20));
        var stood = Clocks.Real.Seconds - began - covered;
        if (meanwhile == "verdict") Assert.InRange(stood, 0, 1.5);
        else Assert.InRange(stood, 0.9 + first.Length * 0.05, 1.5 + first.Length * 0.05);
    }
}
