using Engine;
using Game;
using Game.Menu;
using Game.UI;

namespace Workbench;

/// <summary>A run through the floors, at any of its steps.</summary>
internal static class DescentScenes
{
    /// <summary>The menu with a run in progress.</summary>
    [TestScene("modes")]
    private static void Modes()
    {
        Save(round: 12, DescentPhase.Battle);
        MainMenuScene.Build();
        Scenes.Find<MainMenu>()!.ShowModes();
    }

    [TestScene("descent")]
    private static void Battle() => Play(round: 7, DescentPhase.Battle);

    /// <summary>Two turns before the last one.</summary>
    [TestScene("descent-late")]
    private static void Late()
    {
        Battle();
        SkipTurns().Forget();
    }

    private static async Task SkipTurns()
    {
        await Wait.Seconds(4);
        var game = GameController.instance!;
        game.GetGameState()!.ascensionBattle!.turn = 38;
        game.RenderState(false);
    }

    /// <summary>The last enemy goes after four seconds, and the shop follows.</summary>
    [TestScene("descent-victory", Lasts = 9)]
    private static void Victory()
    {
        Battle();
        Beat().Forget();
    }

    private static async Task Beat()
    {
        await Wait.Seconds(4);
        var game = GameController.instance!;
        var enemies = game.GetGameState()!.figures.FindAll(figure => figure.side == PlayerSide.Black);
        await Task.WhenAll(enemies.Select(figure => game.RemoveFigureCancellable(figure, true, false, false)));
        game.CheckForMate();
    }

    [TestScene("descent-cards")]
    private static void Cards() => Play(round: 4, DescentPhase.Cards);

    [TestScene("descent-figures")]
    private static void Figures() => Play(round: 6, DescentPhase.Figures);

    [TestScene("descent-altar")]
    private static void Altar() => Play(round: 5, DescentPhase.Sacrifice);

    /// <summary>Two cards are chosen after two seconds, and burnt after three.</summary>
    [TestScene("descent-burn", Lasts = 8)]
    private static void Burn()
    {
        Altar();
        Feed().Forget();
    }

    private static async Task Feed()
    {
        await Wait.Seconds(2);
        var altar = Scenes.Find<DescentAltarView>()!;
        foreach (var card in GameController.instance!.GetCurrentProfileState().deck.Take(2).ToList()) altar.Toggle(card);
        await Wait.Seconds(1);
        altar.Burn();
    }

    /// <summary>Right after the last battle, with the longest of its reasons.</summary>
    [TestScene("descent-lost")]
    private static void Lost()
    {
        new Node("Main Camera").Add(new Camera());
        DescentResultView.Show(Save(round: 9, DescentPhase.Finished), VerdictReason.NoMove).Forget();
    }

    [TestScene("descent-won")]
    private static void Won() => Play(DescentRules.RoundCount, DescentPhase.Finished);

    private static void Play(int round, DescentPhase phase)
    {
        Save(round, phase);
        GameArguments.gameMode = GameArguments.Mode.Descent;
        GameScene.Build();
    }

    private static ProfileState Save(int round, DescentPhase phase)
    {
        var profile = DescentSave.NewRun();
        (profile.descent!.round, profile.descent.phase, profile.descent.won) = (round, phase, round == DescentRules.RoundCount);
        profile.storedMana = 57;
        profile.purchasedFigures.RemoveRange(3, 4);
        profile.deck.AddRange(Card.allCards.Take(9).Select(card => card.NewInstance()));
        DescentSave.Write(profile);
        return profile;
    }
}
