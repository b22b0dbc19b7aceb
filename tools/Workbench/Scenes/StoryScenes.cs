using Engine;
using Game;

namespace Workbench;

/// <summary>The court speaks.</summary>
internal static class StoryScenes
{
    /// <summary>The Blood Queen opens the evening; after six seconds another queen has a word.</summary>
    [TestScene("interjection")]
    private static void Interjection() => Battle(Rounds.VAMPIRE);

    [TestScene("interjection-general")]
    private static void General() => Battle(Rounds.GENERAL);

    [TestScene("interjection-melancholy")]
    private static void Melancholy() => Battle(Rounds.MELANCHOLY);

    private static void Battle(string round)
    {
        (BattleSetup.Default with { Round = round }).Install();
        GameScene.Build();
        SaveSomebody().Forget();
    }

    private static async Task SaveSomebody()
    {
        await Wait.Seconds(6);
        if (GameController.instance?.queenInterjections is { } queen) await queen.OnFigureProtected();
    }
}
