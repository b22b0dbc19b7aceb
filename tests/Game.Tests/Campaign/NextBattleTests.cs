using Engine;
using Game.Story;
using Game.UI;
using Xunit;

namespace Game.Tests;

/// <summary>What one battle of a climb leaves for the next.</summary>
public sealed class NextBattleTests
{
    /// <summary>Those who helped him leave after the battle, and one piece is no army.</summary>
    [Theory]
    [InlineData("Propaganda", "8/8/8/8/8/3p4/3N3r/4K3")]
    [InlineData("RollCall", "8/8/8/8/8/8/3N3r/4K3")]
    public void A_king_who_has_won_with_borrowed_pawns_does_not_go_on_alone(string help, string board)
    {
        var card = help == "RollCall" ? Card.rollCall : Card.propaganda;
        var profile = new ProfileState { difficulty = Difficulty.Royalty };
        using var table = new CardTable(profile, board, "", card);
        table.Play(card, "d2");
        table.Turn("e1d1", "h2d2");
        table.Game.MakePlayerTurn(MoveSet.FromMove(new Move(table.State.At("d1"), BoardPosition.FromFen("d2")))).Forget();
        Assert.True(table.Battle.Host.StepUntil(() => table.Battle.Result != null, 20));
        Assert.Equal(GameResultStatus.Victory, table.Battle.Result!.Value.status);
        Assert.Equal(["King e1", "Knight d2"], profile.remainingFiguresThisRound!.Select(figure => $"{figure.type} {figure.position.ToFen()}"));
    }

    /// <summary>He has agreed on an earlier climb, and the player brings a present once more.</summary>
    [Fact]
    public void A_battle_that_a_friend_leaves_out_is_not_missing_without_a_word()
    {
        var folder = Directory.CreateTempSubdirectory("velmora-friend").FullName;
        using (var host = new Host(new HostOptions { Data = folder }))
        {
            ProfileSaver.SaveProfileState(new ProfileState
            {
                presents = [PresentType.Ribbons],
                storyState = { booleans = { ["Guard_Intro_1"] = true, ["Guard_Intro_Skip"] = true } },
            }, 0);
            GameStart.Begin();
            Scenes.Load(GameScene.Name);
            host.StepUntil(() => Scenes.Find<DialogueRunner>() != null, 5);
            var heard = new List<string>();
            Scenes.Find<DialogueRunner>()!.onNodeComplete += heard.Add;
            Assert.True(host.StepUntil(() =>
            {
                Scenes.Find<LinePresenter>()?.RequestHurryUp();
                Scenes.FindAll<Button>().Find(button => button.CanBeUsed && button.Name == "Option 2")?.Click();
                return GameController.instance!.GetCurrentProfileState().currentRoundId == "Floor 001";
            }, 60));
            Assert.Equal(["Guard_PresentOrLeave", "Guard_Intro_Skip"], heard);
        }
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void A_victory_ends_every_loan()
    {
        var profile = new ProfileState { difficulty = Difficulty.Royalty };
        using var table = new CardTable(profile, "7r/8/8/8/8/8/P7/RN2K3", "", Card.outstaff);
        table.Play(table.State.hand[0], "b1");
        Assert.Equal("Black Knight", table.Board()["b1"]);
        table.Game.OnWhiteVictory();
        Assert.True(table.Battle.Host.StepUntil(() => table.Battle.Result != null, 20));
        Assert.Equal("White King e1, White Knight b1, White Pawn a2, White Rook a1",
            string.Join(", ", profile.remainingFiguresThisRound!.Select(figure => $"{figure.side} {figure.type} {figure.position.ToFen()}").Order()));
    }

    [Fact]
    public void A_king_who_has_won_alone_goes_on_with_the_least_of_those_who_fell()
    {
        var profile = new ProfileState { difficulty = Difficulty.Royalty };
        using var table = new CardTable(profile, "7r/8/8/8/8/8/P7/3QK2R");
        foreach (var cell in "d1 a2 h1".Split(' ')) table.State.CaptureFigure(table.State.At(cell));
        table.Game.OnWhiteVictory();
        Assert.True(table.Battle.Host.StepUntil(() => table.Battle.Result != null, 20));
        Assert.Equal("a2 e1", string.Join(' ', profile.remainingFiguresThisRound!.Select(figure => figure.position.ToFen()).Order()));
    }

    /// <summary>Whoever was turned comes home by itself, and takes nobody else's place.</summary>
    [Fact]
    public void Charisma_brings_back_somebody_who_has_fallen()
    {
        var profile = new ProfileState { difficulty = Difficulty.Royalty, unlockedPowerups = [PowerupType.Charisma] };
        using var table = new CardTable(profile, "7r/8/8/8/8/8/8/RNB1K1NR");
        foreach (var cell in "a1 c1 g1".Split(' ')) table.State.At(cell).side = PlayerSide.Corrupted;
        table.Battle.Run(table.Game.RemoveFigureCancellable(table.State.At("b1"), false, false, false));
        table.Game.OnWhiteVictory();
        Assert.True(table.Battle.Host.StepUntil(() => table.Battle.Result != null, 20));
        Assert.Equal("a1 b1 c1 e1 g1 h1", string.Join(' ', profile.remainingFiguresThisRound!.Select(figure => figure.position.ToFen()).Order()));
    }
}
