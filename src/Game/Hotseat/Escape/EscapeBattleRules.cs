namespace Game.Hotseat;

/// <summary>A battle of a run in which the second person on the device commands the enemy.</summary>
public class EscapeBattleRules : DescentBattleRules
{
    protected override int Rounds => HotseatMatch.RoundsPerHalf;

    /// <summary>One of the two plays for them.</summary>
    protected override bool AlwaysCountsTurns => true;

    protected override string ModeName => "hotseat_mode_escape";

    /// <summary>Floor and scores, and the clock below them.</summary>
    public override float CornerTaken => HotseatMatch.Current!.settings.turnSeconds > 0 ? 272 : 216;

    /// <summary>Before the screen sits whoever commands the guards: with other goals than the runaway's, and without cards and shops.</summary>
    private bool ForCommander => Game is { SideAtTable: var side } && !IsHero(side) && Game.IsRunningGame();

    public override bool ShowsDeck => base.ShowsDeck && !ForCommander;

    public override bool Knows(TutorialType type) => base.Knows(type) && !(ForCommander && type is TutorialType.CardShop or TutorialType.FiguresShop);

    /// <summary>Everything ends with the half.</summary>
    public override string? Explanation(TutorialType type) => type switch
    {
        TutorialType.Winning when ForCommander => "tutorial_winning_guards",
        TutorialType.Losing when ForCommander => "tutorial_losing_guards",
        TutorialType.Losing => "tutorial_losing_escape",
        TutorialType.FiguresShop => "tutorial_figure_shop_escape",
        TutorialType.CardShop => "tutorial_card_shop_escape",
        _ => base.Explanation(type),
    };

    /// <summary>What the runaway loses by wins for the guards.</summary>
    public override TutorialType PictureFor(TutorialType type) => type switch
    {
        TutorialType.Winning when ForCommander => TutorialType.Losing,
        TutorialType.Losing when ForCommander => TutorialType.Winning,
        _ => type,
    };

    /// <summary>A person neither overlooks nor fears a piece, and has to be told what is forbidden.</summary>
    public override string? Explanation(CardType card) => card switch
    {
        CardType.Chameleon => "card_chameleon_hotseat",
        CardType.Berserker => "card_berserker_hotseat",
        _ => base.Explanation(card),
    };

    /// <summary>They speak to the runaway, not to whoever commands the guards.</summary>
    public override bool MayExplain => !Game.IsRunningGame() || Game.IsWhiteTurn();

    public override PlayerSide Owner => Game.SideAtTable;

    public override bool QueenRescues => false;

    public override Ai CreateOpponent(float difficulty) => new HumanCommander(Game);

    public override void Prepare()
    {
        base.Prepare();
        Game.InitHotseatBattle();
    }

    public override Task Announce() => Game.AnnounceHotseatHalf();

    public override Task EndEnemyTurn()
    {
        StoreAnswer();
        return Game.FaceHotseatSide(PlayerSide.White);
    }

    /// <summary>Whoever leaves while the table still changes hands has had this turn all the same; the next start only ends it.</summary>
    protected void StoreAnswer()
    {
        Game.GetGameState()!.ascensionBattle!.pendingPassTurn = true;
        if (Game is { BattleGoesOn: true, IsQuiet: true }) Store();
    }

    protected virtual void Store()
    {
        Keep();
        Game.SaveProfile();
    }

    public override void Inspect(Figure figure) => Game.InspectPiece(figure);

    public override void Render()
    {
        Game.UpdateHotseatScore();
        base.Render();
    }

    /// <summary>The second person gives up the guards, who have no king to lay down.</summary>
    public override Resignation Resignation => Game.SideAtTable == PlayerSide.White
        ? base.Resignation with { Question = "resign_half", Names = Game.NamesFrom(PlayerSide.White) }
        : new Resignation("resign_guards", () => Game.EndBattleWith(GameResultStatus.Victory), Game.NamesFrom(PlayerSide.Black), "resign_guards");
}
