/*
 * Composes the tutorial pictures from sprites that other painters produce. Paint first has those
 * groups painted and indexes the results by path, then builds each scene as a chain of calls on a
 * new Diorama and yields it framed. Losing, CarryOver and Cards take a scene, set tilted models
 * into its picture, and hand it back for the same framing. Within a scene the order of calls
 * matters, because figures, marks and effects overlap.
 */
using Atelier.Cards;
using Atelier.Modelling;
using Atelier.Painting;
using Atelier.Pieces;
using static Atelier.Cards.Props;
using static Atelier.Modelling.Solids;

namespace Atelier.Interface;

/// <summary>The pictures of the explanations, composed of the game's own pieces and signs. They are named like the members of <c>TutorialType</c>.</summary>
internal static class TutorialPainter
{
    [Paints("tutorials")]
    private static IEnumerable<Picture> Paint()
    {
        // Cutting four characters drops ".png", so the scenes ask for "UI/Hud/Mana". A sprite must
        // come from one of these groups to be found, and ToDictionary throws if two pictures share
        // a path. As this is an iterator, the painting starts only when the result is enumerated.
        var art = new[] { "board", "pieces", "interface", "powerups", "shops", "effects-hazard", "ascension" }
            .SelectMany(Studio.Paint).ToDictionary(picture => picture.Path[..^4], picture => picture.Bitmap);
        // A new scene per call: the sprites are shared, the drawing is not.
        Diorama Board() => new(art);
        Picture Named(string type, Diorama scene) => ($"UI/Tutorials/{type}.png", scene.Framed());

        // The two halves of a figure's mark enclose the figure: the ground part comes before
        // Stand, the other after it, on the same square.
        yield return Named("Winning", Board().Mark("Spot", 1).Mark("SpotWithFigureGround", 2).Stand("White/Rook", 0).Stand("Black/Pawn", 2).Mark("SpotWithFigure", 2)
            .Lay("UI/Hud/Mana", 125, 24).Glint(144, 22));
        yield return Named("Ascension", Board().Mark("SpotWithFigureGround", 2).Stand("White/Queen", 0).Stand("Black/Rook", 2).Mark("SpotWithFigure", 2)
            .Lay("Ascension/Crowns/GreatSovereign", 104, 12).Glint(140, 14));
        yield return Named("Losing", Losing(Board()));
        yield return Named("LosingFigures", Board().Stand("White/Pawn", 0).Missing("White/Knight", 1).Stand("White/Pawn", 2).Missing("White/Rook", 3));
        // The tie goes on the same square as the pawn and after it, without a second shadow.
        yield return Named("EnemyMovements", Board().Lay("Board/ExitArrow", 47, 36).Stand("ObsidianRoadRoller", 0).Stand("Black/Pawn", 2).Stand("Parts/Tie", 2, shadow: false)
            .Stand("Black/Pony", 3));
        yield return Named("NewRoundCarryOver", CarryOver(Board()));
        yield return Named("Storm", Board().Stand("White/Pawn", 2).Stand("White/Knight", 3).Storm(58));
        yield return Named("Royalty", Board().Mark("SpotWithFigureGround", 1).Stand("Black/King", 1).Mark("SpotWithFigure", 1).Crumbling("Black/Pawn", 0, 1).Crumbling("Black/Rook", 2, 2)
            .Crumbling("Black/Pawn", 3, 3));
        yield return Named("Armor", Board().Stand("Black/Knight", 1, mirrored: true).Armored("White/Pawn", 2).Glint(85, 32).Glint(78, 22).Glint(76, 42));
        yield return Named("Presents", Board().Mark("SpotWithFigureGround", 2).Stand("White/Knight", 1, mirrored: true).Stand("Present", 2).Mark("SpotWithFigure", 2)
            .Glint(118, 20).Glint(126, 34).Glint(72, 16));
        // The beam comes first, so that the figures at its ends stand over it.
        yield return Named("LinkedFigures", Board().Beam(24, 126).Stand("White/Bishop", 0).Stand("Black/Rook", 3));
        yield return Named("PermanentPowerUps", Board().Chapel().Relic("enlightenment", 26).Relic("manaAttunement", 75).Relic("patience", 124));
        yield return Named("CardShop", Cards(Board().Counter(Palette.Wine)));
        yield return Named("FiguresShop", Board().Counter(new Ramp("10201E 183430 22504A 2E6E62")).Set("White/Knight", 34, 45).Set("White/Bishop", 75, 45).Set("White/Rook", 116, 45));
        yield return Named("Corruption", Board().Stand("Corrupted/Bishop", 0).Halved("Corrupted/Pawn", "White/Pawn", 1).Stand("White/King", 2).Stand("Corrupted/Pawn", 3));
        yield return Named("Melancholy", Board().Puddle(1).Stand("Black/Bishop", 1).Halved("Black/Pawn", "White/Pawn", 2).Stand("White/Pawn", 3).Rain(1).Rain(2));
        yield return Named("ExitSquare", Board().Mark("Exit", 3).Mark("Spot", 2).Stand("Black/Knight", 0, mirrored: true).Stand("White/King", 1).Lay("Board/ExitArrow", 88, 12));
        yield return Named("Mine", Board().Mine(2).Stand("Black/Rook", 0).Dashes(38, 40).Dashes(36, 47).Stand("White/Pawn", 3));
        // Each phantom precedes the pawn on its square, so the pawn stays in front.
        yield return Named("MimicQueenFigures", Board().Stand("Black/Pawn", 0).Phantom("Black/Queen", 1).Stand("Black/Pawn", 1).Stand("Black/Pawn", 2).Phantom("Black/Knight", 3)
            .Stand("Black/Pawn", 3));
        yield return Named("Dance", Board().Lights().Stand("Black/Rook", 0, lift: 5).Stand("White/Queen", 2, lift: 6).Stand("Black/Pawn", 3).Lay("Board/TimingPerfect", 45, 16).Notes());
    }

    /// <summary>The king has fallen over between two who are not sorry.</summary>
    private static Diorama Losing(Diorama scene)
    {
        // Adding to a new model takes over the parts only, not the touches, whose pixels would not
        // follow the fall. Lowering by 26 before the tilt makes the king turn about a point at
        // that height instead of his foot; 90 degrees would lay him flat, 82 leaves him slightly
        // raised.
        var king = new Model().Add(Piece.King.Model(Side.White)).Reshape(solid => Tilt(Move(solid, 0, -26), -82));
        // The shadow has to be drawn before the king, or it would darken him.
        scene.Picture.Ellipse(78, 50, 32, 5, Palette.Shadow, Palette.ShadowShare);
        scene.Picture.Set(king, 72, 38, 1, 14);
        return scene.Stand("Black/Queen", 0).Stand("Black/Knight", 3);
    }

    /// <summary>The cards blow away; everybody else stays.</summary>
    private static Diorama CarryOver(Diorama scene)
    {
        // Each card tilts about its own origin, and the uneven angles make them look scattered.
        foreach (var (x, y, lean) in new[] { (16, 40, 24f), (38, 22, -18f), (58, 44, 52f) }) scene.Picture.Set(Card(8, 11.5f, solid => Tilt(solid, lean)), x, y, 1, 0);
        return scene.Stand("White/Pawn", 2).Lay("Pieces/Present", 110, 20).Lay("UI/Hud/Mana", 64, 4);
    }

    private static Diorama Cards(Diorama scene)
    {
        // Lifting by 16 before the tilt puts the pivot below the card: 6 degrees also shift its
        // origin sideways by about 1.7 (16 × sin 6°). The outer two lean in opposite directions,
        // the middle one stands straight.
        foreach (var (x, lean) in new[] { (34, 6f), (75, 0f), (116, -6f) }) scene.Picture.Set(Card(10.5f, 15, solid => Tilt(Move(solid, 0, 16), lean)), x, 45, 1.1f, 0);
        return scene;
    }
}
