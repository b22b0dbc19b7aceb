/*
 * Paints the perk pictures by drawing each perk's icon once for each piece that can bear it.
 * Pictures walks the table: Carry draws the thing alone on a canvas of the piece's size, Dress
 * lays it over the plain White piece, and Mask marks its pixels. As these share one canvas size,
 * overlay, mask and figure line up without offsets. Commission uses the same steps to put the
 * first bearer on a card.
 */
using Atelier.Cards;
using Atelier.Effects;
using Atelier.Painting;
using Engine;

namespace Atelier.Pieces;

/// <summary>
/// The perks of roster pieces: each carries one thing that tells its trade. A perk comes as a whole White piece, as the thing alone for pieces
/// that keep their own look, and as a mask that is white where the thing is.
/// </summary>
internal static class PerkPainter
{
    /// <summary>
    /// Anchor turns a place into a pixel of the piece. Carry centres Face and Chest things on that
    /// pixel, but stands Hand and Foot things on it with their lower edge.
    /// </summary>
    private enum Place
    {
        Face,
        /// <summary>
        /// Has no arm of its own in Anchor but takes the last ones, so a new place without an arm
        /// would also land on the chest.
        /// </summary>
        Chest,
        Hand,
        Foot,
    }

    /// <summary>
    /// Name becomes part of the file names, so it must be unique. Bearers needs at least one piece,
    /// as the first goes on the card, and only pieces from PawnAndPromoted, since Pictures has
    /// plain sprites for no others.
    /// </summary>
    private sealed record Perk(string Name, Place Place, Ramp Ramp, string Icon, params Piece[] Bearers);

    /// <summary>
    /// Must stand above Perks, because static fields are set in the order they are written. The
    /// pawn comes first, which makes it the bearer on the cards.
    /// </summary>
    private static readonly Piece[] PawnAndPromoted = [Piece.Pawn, Piece.Knight, Piece.Bishop, Piece.Rook, Piece.Queen];

    /// <summary>
    /// The position in this table picks the card's colours, so a perk inserted in the middle
    /// changes the cards of those after it; one added at the end changes none.
    /// </summary>
    private static readonly Perk[] Perks =
    [
        new("Gallant", Place.Chest, new Ramp("26131F 1E5A38 5AA050 A82A38 DB5548 FFB08A"), ".3443../344543./3455433/334433./.3333../..1.22./..122../..1....", PawnAndPromoted),
        new("Heir", Place.Chest, Palette.Brass, "5...5...5/54.454.43/544444433/233333332/.1111111./..23332../...232...", PawnAndPromoted),
        new("Veteran", Place.Chest, new Ramp("26131F 3A5596 A82A38 D9A954 F6D985 FFF6CF"), "2211122/2211122/.22122./..343../.35543./3554443/.34433./..343..", PawnAndPromoted),
        new("Duelist", Place.Hand, Palette.Steel, "..........5/.........54/........54./........5../.......54../......54.../......5..../.....54..../....54...../.4..5....../.445......./..433....../..2.33...../.2........./2..........", Piece.Knight, Piece.Bishop),
        new("Executioner", Place.Hand, Palette.Steel, "..44..1..../.4554.1.44./45543313554/44433313443/44332213332/.33.2.1.32./......1..../......1..../......1..../......1..../......1..../......1..../......1..../......1..../......1..../......1....", Piece.Bishop, Piece.Rook),
        new("StandardBearer", Place.Hand, new Ramp("26131F 70442F A82A38 DB5548 F6D985 FFF6CF"), "..........4/3333333331./3333333231./3344433231./3344433231./3333333231./3333332.1../.33332..1../..........1/..........1/..........1/..........1/..........1/..........1/..........1/..........1/..........1/..........1/..........1/..........1/..........1", PawnAndPromoted),
        new("Vengeful", Place.Hand, new Ramp("26131F 70442F 8A90AB C3CCD8 DB5548 FFE6D0"), "....4./...43./...43./..443./..433./..432./..432./..432./..432./111111/..11../..11../..11../..44..", Piece.Knight, Piece.Bishop),
        new("Opportunist", Place.Face, new Ramp("26131F 2A1C38 4A2E62 7A4E98 B88AD0 FFF6CF"), "3333333333333/2253322233522/2255222225522/.2222.1.2222./..22.....22..", PawnAndPromoted),
        new("Cavalier", Place.Hand, new Ramp("26131F 70442F 3A5596 5F87BE C3CCD8 F6FBF6"), ".......5/.......5/......54/..3333.1/33333321/.3322221/....2221/.......1/.......1/.......1/.......1/.......1/.......1/.......1/.......1/.......1/.......1/......44/......43/.......1/.......1/.......1/.......1/.......1", Piece.Knight),
        new("Pilgrim", Place.Hand, new Ramp("26131F 70442F A9763C D9A954 FFDC74 FFFDE8"), "..111./.1...1/.1...1/.3...1/345..1/3553.1/3443.1/.33..1/.....1/.....1/.....1/.....1/.....1/.....1/.....1/.....1/.....1/.....1/.....1/.....1/.....1/.....1/.....1", Piece.Bishop),
        new("Castellan", Place.Chest, Palette.Brass, ".44....../4..4...../4..444444/3..3..3.3/.33...2.2", Piece.Rook),
        new("Sentinel", Place.Foot, Palette.RoyalBlue, "55555555554/54444444443/54445544433/54445544433/54555555433/54555555433/54445544332/54445544332/.544554332./.544443322./..5443322../...43322.../....432....", Piece.Bishop, Piece.Rook),
        new("Miser", Place.Foot, new Ramp("26131F 5A3A2E 8A5E40 BA8A58 4FC9BC F4FFF8"), "...4.5.4.../...3333..../....11...../...3333..../..333322.../.33344322../.33445322../3333443222./3333332222./.33332222../..222222...", PawnAndPromoted),
        new("Scholar", Place.Foot, new Ramp("26131F 5E1230 A01F40 C9AC7C EFE0BD FAF1D8"), ".5555.5555./554445544454/551114511154/554445544454/551144511454/554445544454/224444244422/.2222222222.", Piece.Bishop, Piece.Queen),
        new("Broker", Place.Hand, Palette.Brass, ".....5...../4444454444./4....4....3/4....4....3/.4...4...3./444..4..333/.3...4...2./.....4...../.....3...../.....3...../.....3...../...33333...", PawnAndPromoted),
        new("Martyr", Place.Chest, new Ramp("26131F 70442F A82A38 DB5548 C3CCD8 F6FBF6"), "5.................../.53................4/553111111111111111144/.53................4/5...................", PawnAndPromoted),
        new("Composed", Place.Hand, new Ramp("26131F 5AA0A0 3A5596 A3C8DE EAF6F0 FFFFFF"), "...4.4.../..4.4..../...4.4.../........./5555555../5333334.4/5444443.4/.544433.4/.5443344./..5443.../335554433/.3333333.", PawnAndPromoted),
        new("Pathfinder", Place.Chest, new Ramp("26131F A9763C D9A954 DB5548 EFE0BD FFF6CF"), "..222../.24442./2444342/2443442/2454442/.24442./..222..", PawnAndPromoted),
    ];

    [Paints("perks")]
    private static IEnumerable<Picture> Pictures()
    {
        // Each plain sprite is made once and shared by all perks, which works because Dress draws
        // on a copy.
        var plain = PawnAndPromoted.ToDictionary(piece => piece, piece => piece.Sprite(Side.White));
        foreach (var perk in Perks)
        {
            yield return ($"Ascension/Cards/Commission{perk.Name}.png", Commission(perk, plain[perk.Bearers[0]]));
            foreach (var piece in perk.Bearers)
            {
                var name = $"{perk.Name}-{piece.Name}.png";
                var thing = Carry(perk, piece, perk.Ramp);
                yield return ("Ascension/Figures/" + name, Dress(plain[piece], thing));
                yield return ("Ascension/Overlays/" + name, thing);
                yield return ("Ascension/Masks/" + name, Mask(thing));
                // Only this perk has a second state. It adds an idle figure and overlay for each
                // bearer but no mask, since other tones leave the same pixels covered.
                if (perk.Name != "Vengeful") continue;

                // Until its revenge is due the blade is cold: no red on it.
                var idle = Carry(perk, piece, new Ramp("26131F 70442F 585B7B 8A90AB 8A90AB C3CCD8"));
                yield return ($"Ascension/Figures/{perk.Name}-{piece.Name}-idle.png", Dress(plain[piece], idle));
                yield return ($"Ascension/Overlays/{perk.Name}-{piece.Name}-idle.png", idle);
            }
        }
    }

    /// <summary>Neighbours differ, so that two Commissions in a hand do.</summary>
    private static readonly string[] CourtColours =
    [
        "1E2148 33407C 6A8AB8 C6D4D0 F6ECC8", "2C0A1C 5E1430 A83A4C E0947C FADCB4", "10261E 22483A 4C7E5C 9CBC84 E6E8B4",
        "241238 46246A 7C549C BC9CC4 F0DCE4", "3A1E14 70442F B47C3C E8B864 FBE6AC",
    ];

    /// <summary>Whoever could carry the perk, with it, on the court's blue and with the court's seal.</summary>
    private static Bitmap Commission(Perk perk, Bitmap piece)
    {
        // The caller must pass the plain sprite of this same piece, or the thing would be placed
        // for another figure.
        var bearer = perk.Bearers[0];
        // The remainder starts the five colour sets again: perks 0 and 5 share the first set, and
        // the last perk, 17, takes the third.
        var card = Backdrop.Rays(CourtColours[Array.IndexOf(Perks, perk) % CourtColours.Length], 30, 30, 14, 9);
        // Centres the piece on column 30 and puts its lower edge at row 54, so pieces of different
        // heights stand on the same ground.
        card.Draw(Dress(piece, Carry(perk, bearer, perk.Ramp)), 30 - bearer.Width / 2, 54 - bearer.Height);
        return card;
    }

    private static Bitmap Dress(Bitmap piece, Bitmap thing)
    {
        // The sprite serves other perks too; without the copy, their things would pile up on it.
        var dressed = piece.Copy();
        dressed.Draw(thing, 0, 0);
        return dressed;
    }

    private static Bitmap Carry(Perk perk, Piece piece, Ramp ramp)
    {
        var thing = new Bitmap(piece.Width, piece.Height);
        var (x, y) = Anchor(piece, perk.Place);
        // Rows are parted by slashes, so there is one more row than slashes. The Scholar's 7
        // slashes make 8 rows, and its centre goes 4 above the anchor. Halving as a float keeps
        // the half pixel of odd heights.
        var height = perk.Icon.Count(letter => letter == '/') + 1;
        // What is held stands on the ground or hangs from the hand; the rest is centred on its place.
        thing.Icon(x, perk.Place is Place.Hand or Place.Foot ? y - height / 2f : y, perk.Icon, ramp);
        return thing;
    }

    /// <summary>
    /// The first arm that fits wins, so the faces of single pieces must stay above the general one,
    /// which is left for the pawn. Foot and hand are measured from the bottom, because pieces
    /// differ in height; faces are measured from the top. The last three arms are reached only by
    /// Chest.
    /// </summary>
    private static (float X, float Y) Anchor(Piece piece, Place place) => place switch
    {
        Place.Foot => (9, piece.Height - 1),
        Place.Hand => (32, piece.Height - 6),
        Place.Face when piece == Piece.Knight => (14, 16),
        Place.Face when piece == Piece.Bishop => (20, 17),
        Place.Face when piece == Piece.Rook => (20, 12),
        Place.Face when piece == Piece.Queen => (20, 19),
        Place.Face => (20, 17),
        _ when piece == Piece.Knight => (19, 28),
        _ when piece == Piece.Rook => (20, 24),
        _ => (20, piece.Height - 15),
    };

    private static Bitmap Mask(Bitmap thing)
    {
        var mask = new Bitmap(thing.Width, thing.Height);
        // A pixel counts as covered at any opacity above 0, so faint edges become fully white. One
        // index serves both pictures because they have the same size.
        for (var i = 0; i < mask.Pixels.Length; i++) mask.Pixels[i] = thing.Pixels[i].A > 0 ? Color32.White : Color32.Black;
        return mask;
    }
}
