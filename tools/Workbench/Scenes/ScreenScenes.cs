/*
 * Opens one screen of the game per scene, by one of three routes. Menu builds the main menu and
 * acts on it at once. Table starts the default battle and acts on its controller three seconds
 * later. Resume saves a profile that holds a campaign stop and only then builds the game scene,
 * which has to find the stop there.
 */
using Engine;
using Game;
using Game.Menu;
using Game.Replay;
using Game.UI;

namespace Workbench;

/// <summary>Screens that open over others, each open from the start.</summary>
internal static class ScreenScenes
{
    [TestScene("save-slots")]
    private static void SaveSlots()
    {
        // Slot 0 becomes the current one first, because the first save below names no slot, while
        // the other two name 1 and 2. The three profiles differ so that each slot has another
        // state to show.
        SaveSlotManager.SetCurrentSlot(0);
        ProfileSaver.SaveProfileState(new ProfileState { currentRoundId = "Floor 003", storedMana = 12 });
        ProfileSaver.SaveProfileState(new ProfileState { completedLoopOnce = true }, 1);
        ProfileSaver.SaveProfileState(new ProfileState { completedLoopOnce = true, escaped = true }, 2);
        // So that the page looks the same at any time.
        for (var slot = 0; slot < 3; slot++) File.SetLastWriteTime(SaveSlotManager.GetSlotFilePath(slot), new DateTime(2026, 12, 24, 20, 15, 0));
        Menu(menu => menu.ShowSaveSlots());
    }

    [TestScene("difficulty")]
    private static void DifficultyPage() => Menu(menu => menu.ShowDifficulty());

    [TestScene("settings-screen")]
    private static void Settings() => Menu(_ => SettingsUIManager.Open());

    /// <summary>Two things went wrong at once.</summary>
    [TestScene("messages")]
    private static void Messages() => Menu(_ =>
    {
        // The first key comes again at the end, so that a repeated message is seen beside a
        // different one. Each text gets the file name as its argument; string.Format ignores it
        // where a text has no placeholder.
        foreach (var key in (string[])["save_unreadable", "error_nothing_kept", "save_unreadable"]) Logging.ShowError(string.Format(Localization.GetString(key), "profile_state.json"));
    });

    [TestScene("question")]
    private static void Question() => Menu(_ => PopupDialogue.Confirmation("new_game").Forget());

    /// <summary>
    /// Finds the menu only after the build, since open needs the MainMenu that the build has made.
    /// </summary>
    private static void Menu(Action<MainMenu> open)
    {
        MainMenuScene.Build();
        open(Scenes.Find<MainMenu>()!);
    }

    [TestScene("pause")]
    private static void Pause() => Table(game => game.menu!.Show());

    [TestScene("victory", Lasts = 8)]
    private static void Victory() => Table(game => game.victoryOverlay!.Active = true);

    /// <summary>With the card that offers the film.</summary>
    [TestScene("victory-film")]
    private static void VictoryWithFilm() => Table(game =>
    {
        game.victoryOverlay!.Active = true;
        // The card hangs under the overlay, which is switched on first, and shows the same victory
        // that the reel scene plays.
        game.victoryOverlay.AddRect("Moment Card").Node.Add<MomentCard>().Show(game, ReelScenes.Moment);
    });

    [TestScene("victory-resumed")]
    private static void VictoryResumed() => Resume(CampaignPlace.Victory, "General", VerdictReason.EnemyKingAlone);

    /// <summary>Keys or a pad ask where the stairs lead.</summary>
    [TestScene("victory-stairs")]
    private static void VictoryStairs()
    {
        VictoryResumed();
        ChooseStairs().Forget();
    }

    private static async Task ChooseStairs()
    {
        // Gives the resumed screen time to set up its buttons. The stairs are found by the name of
        // their node; if there is no such button by then, nothing is selected and the scene just
        // goes on.
        await Wait.Seconds(3);
        if (Scenes.FindAll<Button>().Find(button => button.Name == "Rush")?.Rect is { } stairs) Focus.Select(stairs);
    }

    [TestScene("defeat-resumed")]
    private static void DefeatResumed() => Resume(CampaignPlace.Defeat, "Vampire", VerdictReason.LastPiece);

    [TestScene("shop-resumed")]
    private static void ShopResumed() => Resume(CampaignPlace.Shop, "Floor 003");

    /// <summary>As somebody finds it who closed the game there.</summary>
    private static void Resume(CampaignPlace place, string round, VerdictReason reason = VerdictReason.Untold)
    {
        // The furthest round is the final one, whichever round is resumed. The reason stays Untold
        // for the shop, where no battle has been decided.
        ProfileSaver.SaveProfileState(new ProfileState
        {
            currentRoundId = round,
            maxAchievedRoundId = Rounds.finalRound,
            storedMana = 30,
            stop = new CampaignStop { place = place, reason = reason },
        });
        GameScene.Build();
    }

    [TestScene("defeat", Lasts = 8)]
    private static void Defeat() => Table(game => game.gameOverOverlay!.Active = true);

    [TestScene("tooltip")]
    private static void CardTooltip() => Table(game =>
    {
        // Needs a game state and at least one card in the hand by the time Table calls this. A
        // card without a renderer is passed over.
        if (game.handRenderer.GetCardRenderer(game.GetGameState()!.hand[0]) is { } card) card.OnFocusEnter();
    });

    /// <summary>A battle in which something happens after three seconds.</summary>
    private static void Table(Action<GameController> happens)
    {
        BattleSetup.Default.Install();
        GameScene.Build();
        Later(happens).Forget();
    }

    private static async Task Later(Action<GameController> happens)
    {
        // The controller is read after the wait, not before it, so it only has to exist by then.
        await Wait.Seconds(3);
        happens(GameController.instance!);
    }
}
