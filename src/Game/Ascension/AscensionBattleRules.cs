using Game.Mobile;

namespace Game.Ascension;

/// <summary>An Ascension battle: it is won by a score before the turns run out, and lost with the army.</summary>
public sealed class AscensionBattleRules : RunBattleRules
{
    private BoardPosition? _heldOver;

    public override bool AllowsCheats => false;

    public override float CornerTaken => 128;

    public override bool Knows(TutorialType type) => type == TutorialType.Ascension || type != TutorialType.Winning && base.Knows(type);

    /// <summary>Points and turns decide here, and whoever falls is back for the next battle.</summary>
    public override string? Explanation(TutorialType type) => type switch
    {
        TutorialType.Losing => "tutorial_losing_ascension",
        TutorialType.FiguresShop => "tutorial_figure_shop_ascension",
        TutorialType.CardShop => "tutorial_card_shop_ascension",
        _ => base.Explanation(type),
    };

    public override bool VictoryMustWait => Game.ScoreIsMissing;

    protected override bool RunIsInBattle => Run.phase == RunPhase.Battle;

    protected override (string? State, string? Dice) Kept
    {
        get => (Run.battleSnapshot, Run.randomState);
        set => (Run.battleSnapshot, Run.randomState) = value;
    }

    private RunState Run => Profile.ascension!;

    public override void Prepare() => Game.InitAscensionBattle();

    public override Action? BeforeCapture(Figure attacker, Figure victim, bool relocates)
    {
        var score = Game.AscensionBeforeAttack(attacker, victim, relocates);
        return () => Game.AscensionAward(score);
    }

    /// <summary>An enemy that is won over scores as if it had been taken.</summary>
    public override void OnFigureConverted(Figure? actor, Figure target)
    {
        if (target.side != PlayerSide.White) Game.AscensionAward(Scoring.Preview(Run, Game.GetGameState()!, actor, target, false));
    }

    public override void OnFigureGoing(Figure figure) => Game.AscensionRemoved(figure);

    public override void PointAt(BoardPosition? cell) => Game.PreviewAscensionCaptureAt(cell);

    /// <summary>A finger tells where it is; a mouse and a pad's cursor are asked.</summary>
    public override void Update()
    {
        if (MobilePlatform.Active) return;
        BoardPosition? cell = Game.HoldsPiece && Inputs.GetPointerWorldPosition() is { } point ? Game.boardRenderer.GetBoardPosition(point) : null;
        if (cell == _heldOver) return;
        _heldOver = cell;
        PointAt(cell);
    }

    public override void Render() => Game.RenderAscensionHud();

    public override void OnPlayerMoved(Figure figure, bool captured) => Game.ScoreChessMove(figure, captured);

    public override bool CheckEnd() => Game.CheckAscensionEnd();

    /// <summary>The roster fights every battle as it was recruited.</summary>
    public override void KeepSurvivors() { }
}
