using System.Numerics;
using Engine;

namespace Game.Replay;

/// <summary>What a film tells of a won battle: its last blow, the way there, and the numbers. Places are cells: (0, 0) is a1, (7, 7) is h8.</summary>
public sealed partial class VictoryMoment
{
    public string roundId = "";
    public ReplayAction? finisher;

    /// <summary>The step before the last blow.</summary>
    public ReplayAction? leadIn;

    /// <summary>The board with which the story begins; none when there is nothing to tell before the last blow.</summary>
    public ReplayCheckpoint? opening;
    public List<StoryBeat> story = [];
    public int openingTurn = 1;
    public int openingEnemies;

    /// <summary>By the last blow, and in the whole battle.</summary>
    public int captured;
    public int capturedInRound;

    /// <summary>When the last blow began.</summary>
    public int enemiesBefore;
    public int turns;
    public int lost;
    public bool kingTaken;

    /// <summary>Some enemies are beaten while they stand.</summary>
    public VerdictReason reason;

    /// <summary>Which won the battle; null when a piece did.</summary>
    public CardType? card;
    public Sprite? finisherSprite;

    public Character? opponent;
    public string opponentName = "";
    public string line = "";
    public Sprite? face;

    public Vector2 focus;
    public float closeCells = 4.4f;
    public Vector2 impactMin;
    public Vector2 impactMax;

    public bool ByCard => card != null;
    public bool HasStory { get; set; }

    public string HeadlineKey => reason switch
    {
        VerdictReason.EnemyCannotMove => "reel_headline_stuck",
        VerdictReason.EnemyKingAlone => "reel_headline_alone",
        _ => captured >= 2 ? "reel_headline_sweep" : kingTaken ? "reel_headline_checkmate" : "reel_headline_last",
    };

    public string Headline => Localization.GetString(HeadlineKey);
    public string? Title => opponent == null ? null : Text("reel_title_vs", opponentName);
    public string OpeningHook => $"{TurnLine(openingTurn)}\n{Text("reel_story_start", openingEnemies)}";

    public string Hook =>
        (enemiesBefore == 1 ? Localization.GetString("reel_hook_piece") : Text("reel_hook_pieces", enemiesBefore)) + "\n"
        + Localization.GetString(ByCard ? "reel_hook_card" : "reel_hook_move");

    public static string TurnLine(int turn) => Text("reel_story_turn", turn);

    private static string Text(string key, object value) => string.Format(Localization.GetString(key), value);
}

/// <summary>One of the up to three moments on the way to the last blow.</summary>
public sealed class StoryBeat
{
    public ReplayAction? action;
    public int turn = 1;
    public CardType? card;
    public string cardName = "";
    public Sprite? cardSprite;
    public string caption = "";

    /// <summary>It was the opponent's.</summary>
    public bool setback;
    public Vector2 focus = new(3.5f);
    public float cells = 8.6f;
}
