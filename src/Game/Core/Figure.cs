using Newtonsoft.Json;

namespace Game;

/// <summary>One thing on the board, compared by identity. Field names are the keys of stored figures.</summary>
public sealed class Figure
{
    public FigureType type;

    /// <summary>What a shape-shifter will be next. A FEN names it by that already.</summary>
    public FigureType? shapeShifterNextType;

    public bool wearsMimicMask;
    public PlayerSide side;
    public BoardPosition position;
    public List<FigureQualifier> qualifiers = [];
    public bool eaten;

    /// <summary>Belongs to this round only.</summary>
    public bool temporary;

    public bool edible = true;
    public bool visible = true;
    public bool hasWaldoEffect;
    public bool wasPromotedFromPawn;

    /// <summary>The rank that a pawn has risen to, whatever a card makes of it later.</summary>
    [JsonProperty(NullValueHandling = NullValueHandling.Ignore)]
    public FigureType? promotedTo;

    public string? ascensionSlot;
    public string? ascensionEffectId;
    public string? ascensionEnemyId;
    public int ascensionPrintedScore;

    [JsonIgnore]
    public int insurancePolicies;

    /// <summary>Who has taken its place in a promotion. It has left the board, but it is not lost.</summary>
    [JsonIgnore]
    public Figure? successor;

    public PresentType? presentType;

    [JsonProperty]
    public readonly BoardPosition initialPosition;

    [JsonProperty]
    public FigureType initialType { get; private set; }

    [JsonProperty]
    public PlayerSide initialSide { get; private set; }

    [JsonConstructor]
    public Figure() { }

    public Figure(FigureType type, PlayerSide side, BoardPosition position) : this(type, side, position, position) { }

    public Figure(FigureType type, PlayerSide side, BoardPosition position, BoardPosition initialPosition)
    {
        (this.type, initialType) = (type, type);
        (this.side, initialSide) = (side, side);
        (this.position, this.initialPosition) = (position, initialPosition);
    }

    /// <summary>An older form of the mask, read but never written.</summary>
    [JsonProperty("renderedAsType")]
    private FigureType? LegacyRenderedAsType
    {
        set
        {
            if (value != null) wearsMimicMask = true;
        }
    }

    public static Figure Wall(BoardPosition position) => new(FigureType.Wall, PlayerSide.None, position) { edible = false };

    public static Figure Hole(BoardPosition position) => new(FigureType.Hole, PlayerSide.None, position) { qualifiers = { FigureQualifier.MustBeCaptured } };

    public Figure Armored() => With(FigureQualifier.Armored);

    public Figure Politician() => type == FigureType.Pawn ? With(FigureQualifier.Politician) : this;

    public Figure RoadRoller() => type == FigureType.Pawn ? With(FigureQualifier.RoadRoller) : this;

    private Figure With(FigureQualifier qualifier)
    {
        if (!qualifiers.Contains(qualifier)) qualifiers.Add(qualifier);
        return this;
    }

    /// <summary>As it is now; its present type and side count as its first ones. What is to stay behind is named here, all else comes along.</summary>
    public Figure Clone(FigureType? newType = null)
    {
        var clone = (Figure)MemberwiseClone();
        clone.type = clone.initialType = newType ?? type;
        if (newType != null && wasPromotedFromPawn) clone.promotedTo = newType;
        clone.initialSide = side;
        clone.qualifiers = [.. qualifiers];
        (clone.shapeShifterNextType, clone.insurancePolicies, clone.successor) = (null, 0, null);
        return clone;
    }

    /// <summary>As it comes home to the player's army: back on its first cell without any effect, as a pawn again unless a promotion is kept.</summary>
    public Figure CloneForNextRound(bool preservePromotion)
    {
        var promoted = preservePromotion && wasPromotedFromPawn;
        var rank = promoted ? promotedTo ?? type : initialType;
        return new Figure(rank, PlayerSide.White, initialPosition)
        {
            temporary = temporary,
            ascensionSlot = ascensionSlot,
            wasPromotedFromPawn = promoted,
            promotedTo = promoted ? rank : null,
        };
    }

    /// <summary>Only who began as a pawn has risen for good; a piece that a card has made one becomes itself again.</summary>
    public void Promote(FigureType rank)
    {
        wasPromotedFromPawn |= type == FigureType.Pawn && initialType == FigureType.Pawn;
        type = rank;
        if (wasPromotedFromPawn) promotedTo = rank;
    }

    public Figure CloneFromInitialPosition() => CloneForNextRound(false);

    public FigureType RenderedType() => wearsMimicMask ? FigureType.Pawn : type;

    public bool Attackable() => side != PlayerSide.White && edible && !eaten;

    /// <summary>In disguise or in a rage: no enemy takes it, though it can take them.</summary>
    public bool IsElusive() => qualifiers.Contains(FigureQualifier.Berserker) || qualifiers.Contains(FigureQualifier.Camouflage);

    public bool CanBeAttackedByEnemy() => edible && ToFEN() != '*';

    /// <summary>Frees a figure from corruption for a side; whoever did not begin there stays for this round only.</summary>
    public void Cure(PlayerSide to)
    {
        qualifiers.Remove(FigureQualifier.Overtaking);
        side = to;
        if (to != initialSide) temporary = true;
    }

    public bool IsCorruptedWhite() => side == PlayerSide.Corrupted && initialSide == PlayerSide.White;

    public bool ImmuneToMines() => qualifiers.Contains(FigureQualifier.Ghost);

    public bool HasAuras() => qualifiers.Exists(qualifier => qualifier.IsAura());

    public bool HasBodyQualifiers() => qualifiers.Exists(qualifier => qualifier.IsBody());

    public bool IsOvertakable() =>
        type is not (FigureType.Queen or FigureType.King or FigureType.Wall or FigureType.Hole or FigureType.Present or FigureType.DogTreat or FigureType.Pod)
        && side != PlayerSide.Corrupted && FigureFilters.notImmune.Invoke(this);

    public override string ToString() => $"Figure {type} {side} {position}";

    /// <summary>Its letter in the game's FEN. "*" also tells the computer sides that it cannot be taken.</summary>
    public char ToFEN()
    {
        var isWhite = side == PlayerSide.White;
        if (side == PlayerSide.Black && qualifiers.Contains(FigureQualifier.Frozen)) return '*';
        if (isWhite && IsElusive()) return '*';
        if (type == FigureType.Pawn && qualifiers.Contains(FigureQualifier.RoadRoller)) return isWhite ? 'Ω' : 'ω';
        if (type == FigureType.Pawn && qualifiers.Contains(FigureQualifier.Politician)) return isWhite ? 'Ψ' : 'ψ';
        if (type == FigureType.King && qualifiers.Contains(FigureQualifier.Yassify)) return isWhite ? 'Ķ' : 'ķ';
        return side switch
        {
            PlayerSide.Black => char.ToLowerInvariant(GetFENType()),
            PlayerSide.White or PlayerSide.Corrupted => char.ToUpperInvariant(GetFENType()),
            _ => GetFENType(),
        };
    }

    public char GetFENType() => (shapeShifterNextType ?? type) switch
    {
        FigureType.Pawn => 'p',
        FigureType.Knight => 'n',
        FigureType.Bishop => 'b',
        FigureType.Rook => 'r',
        FigureType.Queen => 'q',
        FigureType.King => 'k',
        FigureType.Present => 'P',
        FigureType.Pod => 'o',
        FigureType.Pony => 'y',
        FigureType.Wall or FigureType.Hole or FigureType.DogTreat => '*',
        _ => '?',
    };
}
