using Engine;

namespace Game;

/// <summary>Presents: one may lie on the board, and the player gives them away between the rounds.</summary>
public sealed partial class GameController
{
    /// <summary>A gift is being chosen; the next battle waits for that.</summary>
    private bool _selectingPresent;

    public void InitPresents()
    {
        var probability = Rounds.GetPresentProbabilityForRound(_profileState.currentRoundId);
        if (!Cheats.alwaysSpawnPresent && probability < Chance.Rules.Float())
        {
            Logging.Info("No presents this round");
            return;
        }
        if (PresentTypeExtensions.RandomCollectablePresent(_profileState) is not { } present)
        {
            Logging.Info("No collectable presents");
            return;
        }
        if (_gameState?.RandomUnoccupiedPosition() is not { } cell)
        {
            Logging.Info("No free positions for presents");
            return;
        }
        Logging.Lifecycle($"Putting present ({present}) at {cell}");
        AddFigureInternal(new Figure(FigureType.Present, PlayerSide.None, cell) { presentType = present }, animate: false);
    }

    public async Task OnPresentPickedUp(PresentType presentType)
    {
        if (IsReplaying) return;
        _profileState.presents.Add(presentType);
        FunnelEvents.PresentFound(presentType);
        if (!celebrationPopup.Exists()) return;
        audioFx?.OnCelebration();
        await celebrationPopup.Celebrate(PresentTypeExtensions.PresentTypeKey(presentType), Assets.Present(presentType));
        await celebrationPopup.WaitForHide();
    }

    public async Task ShowPresentSelectionCancellable(Character character)
    {
        Logging.Lifecycle("Showing present selection");
        _selectingPresent = true;
        try
        {
            var view = SelectPresentView.Create(Node, character);
            var chosen = await view.SelectPresentCancellable([.. _profileState.presents]);
            Logging.Lifecycle($"Present selected {chosen}");
            if (view.Exists()) view.Node.Destroy();
            if (chosen is not { } present)
            {
                Logging.Lifecycle("No present selected");
                return;
            }

            _profileState.presents.Remove(present);
            var fits = PresentTypeExtensions.IsFittingPresent(present, character, _profileState);
            FunnelEvents.GiftGiven(character, present, fits);
            if (!fits)
            {
                await (storyController?.PlayWrongPresentStory(character, _profileState) ?? Task.CompletedTask);
                return;
            }
            _profileState.correctlyGiftedPresents.Add(present);
            if (character == Character.Zezu && present == PresentType.DogTranslator) _profileState.giftedZezuTheTranslator = true;
            await (storyController?.PlayCorrectPresentStory(character, _profileState) ?? Task.CompletedTask);
        }
        finally
        {
            _selectingPresent = false;
        }
    }
}
