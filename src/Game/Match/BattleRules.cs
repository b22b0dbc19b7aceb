namespace Game;

/// <summary>
/// What a mode of the game decides about its battles. The answers here are the campaign's; a mode overrides those in which it differs
/// and gives its own object from <see cref="IGameLoop.CreateBattleRules"/>. Every battle gets a new one.
/// </summary>
public class BattleRules
{
    /// <summary>Whose battle it is; set before anything is asked.</summary>
    public GameController Game { get; internal set; } = null!;

    /// <summary>The army of a hero: its turns bring cards and points, its pawns rise, its extra moves count.</summary>
    public virtual bool IsHero(PlayerSide side) => side == PlayerSide.White;

    /// <summary>Whose mana, action points and effects lie on the table; only a hero has any.</summary>
    public virtual PlayerSide Owner => PlayerSide.White;

    public virtual Ai CreateOpponent(float difficulty) => GameController.EnemyOverride?.Invoke(Game, difficulty) ?? new BrannockAi(difficulty);

    /// <summary>The opponent is a character with a portrait, remarks and music of its own.</summary>
    public virtual bool OpponentIsCharacter => true;

    /// <summary>The silver queen may step in for a piece in danger.</summary>
    public virtual bool QueenRescues => true;

    public virtual bool AllowsCheats => true;

    /// <summary>The board has been laid out; nobody has seen it yet. A battle that was saved halfway goes on from its file here.</summary>
    public virtual void Prepare() { }

    /// <summary>Runs while the fog lifts from the board.</summary>
    public virtual Task Arrive() => Task.CompletedTask;

    /// <summary>Runs between the first look at the board and the first turn.</summary>
    public virtual Task Announce() => Task.CompletedTask;

    /// <summary>Goes on with a restored battle in which no turn was about to pass.</summary>
    public virtual void ResumeTurn() { }

    /// <summary>Carries out what the player has chosen on the board, and passes the turn.</summary>
    public virtual Task MakePlayerTurn(MoveSet moves) => Game.MakeOrdinaryPlayerTurn(moves);

    /// <summary>Hands the turn on to whoever comes next.</summary>
    public virtual Task PassTurn() => Game.PassCampaignTurn();

    /// <summary>A turn is over and about to pass.</summary>
    public virtual Task BeforePass() => Task.CompletedTask;

    /// <summary>Before anything else of a hero's turn.</summary>
    public virtual void OpenTurn() { }

    /// <summary>Whether a move that was granted on top counts as a new turn for what happens in every turn.</summary>
    public virtual bool ExtraTurnIsNew => true;

    /// <summary>A hero's turn begins, with the usual action points already given. An extra turn is none.</summary>
    public virtual void BeginTurn(bool first, int extraPoints) { }

    /// <summary>
    /// Each step of any politician costs a card, and brings another one. Elsewhere only those spend cards whom a card has made, and
    /// nothing comes back.
    /// </summary>
    public virtual bool EveryPoliticianTrades => false;

    /// <summary>A card that raises a piece changes that very piece, which its run knows by name, instead of putting a new one in its place.</summary>
    public virtual bool PromotesInPlace => false;

    /// <summary>Shots of one card fall one after another, each with its whole outcome, instead of close upon each other.</summary>
    public virtual bool OneShotAtATime => false;

    /// <summary>The hero's army as it is on record; whoever is missing from it can be called back.</summary>
    public virtual IEnumerable<Figure> Roster => Cheats.boardTestingMode
        ? Game.GetGameState()!.figuresAtTheStartOfTheRound
        : Game.GetCurrentProfileState().purchasedFigures.Append(new Figure(FigureType.Queen, PlayerSide.White, new BoardPosition(3, 0)));

    /// <summary>Who is seen receiving what a side is paid for a loss; null for the lost piece itself.</summary>
    public virtual Figure? TreasurerOf(PlayerSide side) => null;

    /// <summary>Cards come from a deck and go back there, and so are told what they do to it.</summary>
    public virtual bool HasDeck => true;

    /// <summary>Whoever sits at the table may look through it.</summary>
    public virtual bool ShowsDeck => HasDeck;

    /// <summary>Somebody may play an Echo, and so cards say which of them it repeats.</summary>
    public virtual bool HasEcho => true;

    /// <summary>Presents are carried from battle to battle, and can be looked at.</summary>
    public virtual bool HasBelongings => true;

    /// <summary>Fills the hand at a turn's start.</summary>
    public virtual Task DealHand() => Game.DrawFullHand();

    /// <summary>Asked when Black is to move: whether the Corrupted do so first.</summary>
    public virtual bool CorruptedMayMove => true;

    /// <summary>Black has moved, and the turn has not passed yet.</summary>
    public virtual Task EndEnemyTurn() => Task.CompletedTask;

    /// <summary>Whether a berserker of this battle falls because <paramref name="mover"/> moved and it did not.</summary>
    public virtual bool FallsForStanding(Figure berserker, Figure mover) => mover.side == PlayerSide.White;

    public virtual bool Pays(Figure attacker, Figure victim, bool inPassing) =>
        victim.side != PlayerSide.White && (inPassing ? victim.side != attacker.side : attacker.side == PlayerSide.White);

    /// <summary>Credits a capture worth so many points and returns what its view shall show.</summary>
    public virtual int Pay(Figure attacker, int points)
    {
        Game.GetGameState()!.mana += points;
        return points;
    }

    /// <summary>Called before a victim is taken. What it returns runs once the victim is.</summary>
    public virtual Action? BeforeCapture(Figure attacker, Figure victim, bool relocates) => null;

    /// <summary>
    /// Asked when nobody else has stepped in between an attacker and its victim. True when the victim lives on, with all done that this
    /// takes.
    /// </summary>
    public virtual Task<bool> Deflects(Figure attacker, Figure victim, GameController.AttackStyle style) => Task.FromResult(false);

    /// <summary>True when a figure that is to be destroyed survives, at a price that is paid here.</summary>
    /// <param name="redraw">The figure's view has been destroyed already and needs a new one.</param>
    /// <param name="attacker">Null where nobody strikes it down.</param>
    public virtual bool Spares(Figure figure, bool redraw, Figure? attacker = null) => false;

    /// <summary>A wall stays for the rest of the battle, and some cells must stay open that long.</summary>
    public virtual bool AllowsWall(BoardPosition cell) => true;

    /// <summary>A side has lost a figure, to death or to another side.</summary>
    public virtual void OnFigureLost(Figure figure) { }

    /// <summary>A figure goes, whatever the reason; the rules still know it.</summary>
    public virtual void OnFigureGoing(Figure figure) { }

    /// <summary>An enemy has been won over.</summary>
    public virtual void OnFigureConverted(Figure? actor, Figure target) { }

    public virtual void OnCardPlayed(Card card) => Game.JudgeAfterCard();

    /// <summary>A move that the player made on the board, not by a card, has reached its cell.</summary>
    public virtual void OnPlayerMoved(Figure figure, bool captured) { }

    /// <summary>The player points at a cell, perhaps with a piece in hand, or at none any more.</summary>
    public virtual void PointAt(BoardPosition? cell) { }

    /// <summary>The player looks at a piece.</summary>
    public virtual void Inspect(Figure figure) { }

    /// <summary>The key of an explanation's text where the campaign's would not be true; null takes the campaign's.</summary>
    public virtual string? Explanation(TutorialType type) => null;

    /// <summary>The same for what a card does.</summary>
    public virtual string? Explanation(CardType card) => null;

    /// <summary>The explanation whose picture is shown with one.</summary>
    public virtual TutorialType PictureFor(TutorialType type) => type;

    /// <summary>Whether the mode has what is explained; the rules' pages leave out the rest.</summary>
    public virtual bool Knows(TutorialType type) => type != TutorialType.Ascension;

    /// <summary>Whether whoever sits before the screen is the one whom explanations speak to.</summary>
    public virtual bool MayExplain => true;

    /// <summary>How far down the mode's own plates reach where a campaign's opponent sits; explanations stand below them.</summary>
    public virtual float CornerTaken => 0;

    /// <summary>Brings what the mode shows beside the board in line with the battle.</summary>
    public virtual void Render() { }

    /// <summary>Runs in every frame.</summary>
    public virtual void Update() { }

    /// <summary>Looks for a verdict. True when there is one, be it old or new.</summary>
    public virtual bool CheckEnd()
    {
        Game.CheckCampaignEnd();
        return Game.HasVerdict;
    }

    /// <summary>Black has nothing left to move. True when that ends the battle.</summary>
    public virtual bool CheckEnemyLoss()
    {
        if (Game.HasVerdict) return true;
        if (!Game.EnemyIsBeaten()) return false;
        Game.OnWhiteVictory();
        return true;
    }

    /// <summary>Whoever has only frozen pieces left to move passes until they thaw, instead of losing.</summary>
    public virtual bool WaitsForThaw => true;

    /// <summary>A victory that comes too early is left out; the next check asks again.</summary>
    public virtual bool VictoryMustWait => false;

    /// <summary>Asked when the last turn that a run allows is over, and nobody has won yet.</summary>
    public virtual bool LosesWithLastTurn => true;

    /// <summary>What comes of it when somebody wants to give up now.</summary>
    public virtual Resignation Resignation => new("resign", () => Game.OnWhiteLost("Player resigned", VerdictReason.Resigned));

    /// <summary>A move, a card or a turn's end is over; others may still be under way.</summary>
    public virtual void OnActionEnded() { }

    /// <summary>A figure has left the table, and nothing else is under way.</summary>
    public virtual void OnFigureGone() { }

    /// <summary>Stores the running battle, if the mode does so and this is a quiet moment. Safe to call at any time.</summary>
    public virtual void Save() { }

    /// <summary>What remains of the army for the next battle.</summary>
    public virtual void KeepSurvivors() => Game.KeepCampaignSurvivors();
}

/// <summary>Somebody's wish to give up. It stays theirs while they think it over, whoever's turn it is by then.</summary>
/// <param name="Question">Asked first: "confirmation_…_message".</param>
/// <param name="Happens">What their yes does.</param>
/// <param name="Names">What the message has places for.</param>
/// <param name="Title">Above it: "confirmation_…_title", the same for all who lay down a king.</param>
public sealed record Resignation(string Question, Action Happens, Func<object?[]>? Names = null, string Title = "resign");
