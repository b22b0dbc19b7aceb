using Game.Ascension;

namespace Game;

/// <summary>Where captures, removals and changes of side become points.</summary>
public sealed partial class GameController
{
    private AscensionHud? _ascensionHud;

    /// <summary>Before the victim is taken.</summary>
    internal ScoreEvent? AscensionBeforeAttack(Figure attacker, Figure victim, bool relocates)
    {
        var run = AscensionRun!;
        Scoring.EnemyCapture(run, _gameState!, attacker, victim);
        return attacker.side == PlayerSide.White && victim.side != PlayerSide.White ? Scoring.Preview(run, _gameState!, attacker, victim, relocates) : null;
    }

    internal void AscensionAward(ScoreEvent? score)
    {
        if (score == null || AscensionRun is not { } run || Scoring.Award(run, _gameState!, score) <= 0) return;
        if (score.supported) _battle.supportAwards.Add(score);
        AscensionScorePopup.Show(this, score.points, boardRenderer.GetCellCenter(score.end), score.victim is { } victim ? GetFigureRenderer(victim) : null);
    }

    public void AwardAscensionConversion(Figure? actor, Figure target) => BattleRules.OnFigureConverted(actor, target);

    /// <summary>An enemy that is two figures counts when the second one goes.</summary>
    internal void AscensionRemoved(Figure figure)
    {
        if (AscensionRun is not { } run || _gameState?.ascensionBattle == null || figure.ascensionEnemyId is not { } enemy) return;
        if (_gameState.figures.Exists(other => other != figure && other.side != PlayerSide.White && other.ascensionEnemyId == enemy)) return;
        AscensionAward(Scoring.Preview(run, _gameState, null, figure, false));
    }

    internal void ScoreChessMove(Figure figure, bool captured) => Scoring.ChessMove(AscensionRun!, _gameState!, figure, captured);

    public string AscensionCapturePreview(Figure attacker, Figure? victim, bool relocates)
    {
        if (AscensionRun is not { } run || victim == null || _gameState?.ascensionBattle == null) return "";
        return victim.qualifiers.Contains(FigureQualifier.Armored) ? "Armor absorbs the attack · 0 points" : Scoring.Preview(run, _gameState, attacker, victim, relocates).breakdown;
    }

    internal void PreviewAscensionCaptureAt(BoardPosition? position)
    {
        if (AscensionRun is not { } run) return;
        _battle.previewPoints = position is { } cell && _battle.draggedFigure != null && GetFigure(cell) is { side: PlayerSide.Black or PlayerSide.Corrupted } victim
            ? victim.qualifiers.Contains(FigureQualifier.Armored) ? 0 : Scoring.Preview(run, _gameState!, _battle.draggedFigure, victim, true).points
            : null;
        RenderAscensionHud();
    }

    internal void RenderAscensionHud()
    {
        if (_ascensionHud == null || AscensionRun is not { } run || _gameState?.ascensionBattle is not { } battle) return;
        _ascensionHud.Render(run.tier, run.round, battle.score, battle.target, battle.turnLimit - battle.turn + 1, _battle.previewPoints);
    }
}
