namespace Game.Ascension;

/// <summary>What one capture scores, and how that comes about.</summary>
public sealed class ScoreEvent
{
    /// <summary>Null where a card or a hazard removed the enemy.</summary>
    public Figure? attacker;

    public Figure? victim;
    public BoardPosition start;
    public BoardPosition end;
    public bool frozen;
    public bool defended;
    public bool threatensKing;
    public int otherAttackers;
    public int mana;
    public bool supported;
    public bool formationProtected;
    public List<Figure> supporters = [];
    public int points;

    /// <summary>Such as "30 enemy +20 training ×3 Cavalier = 150".</summary>
    public string breakdown = "";
}
