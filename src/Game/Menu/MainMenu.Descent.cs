using Engine;

namespace Game.Menu;

/// <summary>The way into a Descent: on with the run that was left, or a new one. Giving up a running one takes two presses.</summary>
public sealed partial class MainMenu
{
    private Button _descent = null!;
    private Button _newDescent = null!;
    private Label _place = null!;
    private bool _confirmRestart;

    private void AddDescent()
    {
        _descent = _modeButtons.Add("Descent", "descent_mode_title", OnDescentGame);
        _place = AddDetail(_descent, "");
        _newDescent = _modeButtons.Add("New Descent", "", OnNewDescent, CourtButtonRole.Quiet);
    }

    private static DescentState? RunInProgress => DescentSave.Load()?.descent is { phase: not DescentPhase.Finished } run ? run : null;

    private void RefreshDescent()
    {
        var run = RunInProgress;
        if (run != null) _place.Says(() => string.Format(Localization.GetString("descent_menu_continue"), run.round, DescentRules.RoundCount));
        ShowDetail(_descent, _place, run != null);
        _newDescent.Node.Active = run != null;
        AskForRestart(false);
        _modeButtons.Arrange();
    }

    private void AskForRestart(bool asks)
    {
        _confirmRestart = _newDescent.IsFinal = asks;
        CourtTheme.Button(_newDescent, asks ? CourtButtonRole.Destructive : CourtButtonRole.Quiet);
        // The question is a whole sentence: the small letters of its role have room for it.
        var label = asks ? _newDescent.Node.GetInChildren<Label>(inactive: true)! : Letter(_newDescent);
        label.Says(() => Localization.GetString(asks ? "descent_menu_restart_confirm" : "descent_menu_new_run"));
    }

    public static void OnDescentGame()
    {
        if (RunInProgress == null) DescentSave.Write(DescentSave.NewRun());
        StartGame(GameArguments.Mode.Descent);
    }

    private void OnNewDescent()
    {
        if (!_confirmRestart)
        {
            AskForRestart(true);
            return;
        }
        DescentSave.Write(DescentSave.NewRun());
        StartGame(GameArguments.Mode.Descent);
    }
}
