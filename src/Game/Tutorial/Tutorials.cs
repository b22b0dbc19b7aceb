using Context = Game.Tutorial.ITutorial.Context;

namespace Game.Tutorial;

/// <summary>What all explanations share: their texts are found by a word of their own, unless the mode has rules that they would get wrong.</summary>
public abstract class TutorialOfKind(TutorialType kind, string stem) : ITutorial
{
    public TutorialType type => kind;

    protected virtual string DescriptionKey => $"tutorial_{stem}_description";

    public ITutorial.TutorialDescriptor Build()
    {
        var rules = GameController.instance?.BattleRules;
        return new(kind, $"tutorial_{stem}_title", rules?.Explanation(kind) ?? DescriptionKey, rules?.PictureFor(kind) ?? kind);
    }

    public abstract bool Applicable(Context context);
}

public sealed class WinningTutorial() : TutorialOfKind(TutorialType.Winning, "winning")
{
    public override bool Applicable(Context context) => !context.game.IsAscension;
}

/// <summary>There a battle is won by points, also for somebody who knows the campaign.</summary>
public sealed class AscensionTutorial() : TutorialOfKind(TutorialType.Ascension, "ascension")
{
    public override bool Applicable(Context context) => context.game.IsAscension;
}

public sealed class LosingTutorial() : TutorialOfKind(TutorialType.Losing, "losing")
{
    public override bool Applicable(Context context) => true;
}

/// <summary>Somebody whom the player bought is missing when a battle begins.</summary>
public sealed class LosingFiguresTutorial() : TutorialOfKind(TutorialType.LosingFigures, "losing_figures")
{
    public override bool Applicable(Context context) =>
        context.gameState.fullMoveNumber == 1 && context.game.GetCurrentProfileState().purchasedFigures.Exists(bought =>
            !context.gameState.figuresAtTheStartOfTheRound.Exists(figure => figure.side == PlayerSide.White && figure.initialPosition == bought.initialPosition));
}

public sealed class EnemyMovementsTutorial() : TutorialOfKind(TutorialType.EnemyMovements, "enemy_movements")
{
    protected override string DescriptionKey => Mobile.MobilePlatform.Active ? "tutorial_enemy_movements_touch" : base.DescriptionKey;

    public override bool Applicable(Context context) => context.game.GetVisibleFigures().Exists(figure =>
        figure.qualifiers.Exists(qualifier => figure.type == FigureType.Pony || qualifier is FigureQualifier.RoadRoller or FigureQualifier.Politician));
}

public sealed class NewRoundCarryOverTutorial() : TutorialOfKind(TutorialType.NewRoundCarryOver, "new_round_carry_over")
{
    public override bool Applicable(Context context) => context.game.GetCurrentProfileState().totalLostGames > 0;
}

/// <summary>A turn before the storm begins.</summary>
public sealed class StormTutorial() : TutorialOfKind(TutorialType.Storm, "storm")
{
    public override bool Applicable(Context context) => context.gameState.stormStarted;
}

public sealed class RoyaltyTutorial() : TutorialOfKind(TutorialType.Royalty, "royalty")
{
    public override bool Applicable(Context context) => context.game.GetVisibleFigures().Exists(figure => figure.qualifiers.Contains(FigureQualifier.Royal));
}

public sealed class ArmorTutorial() : TutorialOfKind(TutorialType.Armor, "armor")
{
    public override bool Applicable(Context context) => context.game.GetVisibleFigures().Exists(figure => figure.qualifiers.Contains(FigureQualifier.Armored));
}

public sealed class PresentsTutorial() : TutorialOfKind(TutorialType.Presents, "presents")
{
    public override bool Applicable(Context context) => context.game.GetVisibleFigures().Exists(figure => figure.type == FigureType.Present);
}

public sealed class LinksTutorial() : TutorialOfKind(TutorialType.LinkedFigures, "links")
{
    public override bool Applicable(Context context) => Engine.Scenes.Find<LinkVisualEffect>() != null;
}

public sealed class PowerupShopTutorial() : TutorialOfKind(TutorialType.PermanentPowerUps, "powerup_shop")
{
    public override bool Applicable(Context context) => context.gameState.currentState == GameState.CurrentState.PowerupShop;
}

public sealed class FigureShopTutorial() : TutorialOfKind(TutorialType.FiguresShop, "figure_shop")
{
    public override bool Applicable(Context context) => context.gameState.currentState == GameState.CurrentState.FigureShop;
}

public sealed class CardShopTutorial() : TutorialOfKind(TutorialType.CardShop, "card_shop")
{
    public override bool Applicable(Context context) => context.gameState.currentState == GameState.CurrentState.CardShop;
}

public sealed class CorruptionTutorial() : TutorialOfKind(TutorialType.Corruption, "corruption")
{
    public override bool Applicable(Context context) => context.game.GetVisibleFigures().Exists(figure => figure.side == PlayerSide.Corrupted);
}

public sealed class MelancholyTutorial() : TutorialOfKind(TutorialType.Melancholy, "melancholy")
{
    public override bool Applicable(Context context) => context.game.GetVisibleFigures().Exists(figure =>
        figure.side == PlayerSide.Black && figure.qualifiers.Contains(FigureQualifier.Overtaking));
}

public sealed class ExitTutorial() : TutorialOfKind(TutorialType.ExitSquare, "exit")
{
    public override bool Applicable(Context context) => context.gameState.exitSquares.Count > 0;
}

public sealed class MineTutorial() : TutorialOfKind(TutorialType.Mine, "traps")
{
    public override bool Applicable(Context context) => context.gameState.minePositions.Count > 0;
}

/// <summary>Also for those that stand in the fog.</summary>
public sealed class MimicQueenFiguresTutorial() : TutorialOfKind(TutorialType.MimicQueenFigures, "mimic_queen_figures")
{
    public override bool Applicable(Context context) => context.gameState.figures.Exists(figure => figure.wearsMimicMask);
}

public sealed class DanceTutorial() : TutorialOfKind(TutorialType.Dance, "dance")
{
    public override bool Applicable(Context context) => context.gameState.isDanceModeActive;
}
