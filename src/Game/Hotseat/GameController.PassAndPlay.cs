namespace Game;

/// <summary>Where matches for two people on one device reach into a battle; without such a match every member does nothing.</summary>
public sealed partial class GameController
{
    public bool IsHotseat => false;
    public bool IsVersus => false;

    /// <summary>The second person is choosing a move.</summary>
    public bool CommanderToMove => false;

    public PlayerSide ControlledSide => CommanderToMove ? PlayerSide.Black : PlayerSide.White;

    /// <summary>The board is being turned towards the other player.</summary>
    public bool BoardTurning => false;

    private Task AnnounceHotseatHalf() => Task.CompletedTask;
    private void AnnounceVersusCheck() { }
    private void AwardVersusCaptureMana(Figure attacker, int points) { }
    private void EndInspection(Figure figure) { }
    private Task FaceHotseatSide(PlayerSide side) => Task.CompletedTask;
    private void InspectPiece(Figure figure) { }
    private void NoteHotseatLoss(Figure figure) { }
    private void NoteVersusCardPlayed() { }
    private Task ResolveVersusPresents() => Task.CompletedTask;
    private void ResumeVersusBlackTurn() { }
    private void SetHandAway(bool away, bool immediate) { }

    /// <summary>A king that would lose a heart instead of falling.</summary>
    public bool SparesVersusKing(Figure figure) => false;

    /// <summary>True when a king with hearts left loses one instead of falling.</summary>
    public bool ShieldVersusKing(Figure figure, bool redraw) => false;

    private bool SkipCorruptedMoveOnce() => false;
    private bool SubmitCommanderMove(Figure figure, BoardPosition target) => false;
    private void SwapVersusPurse() { }
    private void UpdateHotseatScore() { }
}
