/*
 * Builds frame strips of an apple and a robot from text patterns, along with their shadows and a
 * speech bubble. AppleFrame and RobotFrame each make one pose: Stand sets the figure on the
 * ground, arms are added for the robot, and the outline follows. Sheet then lays the poses side by
 * side in the order Paint lists them. Frame height is shared through one constant, while the frame
 * width given to Sheet must match that of the bitmaps.
 */
using Atelier.Painting;
using Engine;

namespace Atelier.Interface;

/// <summary>An apple and a tin robot, who tell of the game for phones, with their shadow and their speech bubble.</summary>
internal static class PocketMascots
{
    private const int Height = 22;

    private const string Apple = """
        ....b..gg..
        ....b.ggh..
        ....bghh...
        .444.b333..
        45543333322
        45443333322
        44433333322
        443w333w322
        433k333k322
        43333333222
        .333kk3222.
        .233332221.
        ..2222211..
        ..k....k...
        """;

    /// <summary>
    /// Takes the place of the apple's first three rows, so it must have exactly as many characters
    /// as they do.
    /// </summary>
    private const string FlickedLeaf = """
        ....bggg...
        ....bhhgg..
        ....b......
        """;

    private const string Robot = """
        ....r....
        ....2....
        .4444443.
        455555443
        4ww444ww3
        4wk444wk2
        444444432
        .3222223.
        ...222...
        .4444432.
        .45m5432.
        .4444332.
        .3333322.
        ..2...2..
        .22..22..
        """;

    [Paints("mascots")]
    private static IEnumerable<Picture> Paint()
    {
        // At rest, landing, flicking its leaf, upright, tipped over, rocking back.
        yield return ("UI/MobileArt/MobileHintApple.png", Sheet(24, [AppleFrame(0), AppleFrame(0, lands: true), AppleFrame(0, flicks: true), AppleFrame(0), AppleFrame(4), AppleFrame(-2)]));
        // At rest, landing, waving with the arm out and up, upright, bumped into.
        yield return ("UI/MobileArt/MobileHintAndroid.png", Sheet(26, [RobotFrame("33/.3/.2", 9), RobotFrame("33/.3/.2", 9, lands: true), RobotFrame("333", 9), RobotFrame(".44/.3./33.", 7), RobotFrame("33/.3/.2", 9), RobotFrame("333", 9, lean: 4)]));
        yield return ("UI/MobileArt/MobileHintShadow.png", Shadows());
        yield return ("UI/MobileArt/MobileHintBubble.png", Bubble());
        yield return ("UI/MobileArt/MobileHintTail.png", Tail());
    }

    private static Bitmap AppleFrame(int lean, bool lands = false, bool flicks = false)
    {
        var apple = new Bitmap(24, Height);
        // Cuts the apple by the length of the leaf text; what remains begins with the line break
        // after the third row, so the two join without a further one.
        var rows = flicks ? FlickedLeaf + Apple[FlickedLeaf.Length..] : Apple;
        Stand(apple, rows, 11, lean, lands, ('1', Palette.Garnet[1]), ('2', Palette.Garnet[2]), ('3', Palette.Garnet[3]), ('4', Palette.Garnet[4]), ('5', Palette.Garnet[5]),
            ('b', Palette.FrameWood[4]), ('g', Palette.Poison[3]), ('h', Palette.Poison[2]), ('k', Palette.Ink), ('w', Palette.Ivory[5]));
        return apple.Outline(Palette.Ink);
    }

    private static Bitmap RobotFrame(string arm, int armTop, int lean = 0, bool lands = false)
    {
        var robot = new Bitmap(26, Height);
        (char, Color32)[] tones = [('2', Palette.Steel[2]), ('3', Palette.Steel[3]), ('4', Palette.Steel[4]), ('5', Palette.Steel[5]), ('r', Palette.Garnet[3]), ('m', Palette.Mana[3]), ('k', Palette.Ink), ('w', Palette.Mana[4])];
        // Stand returns where the head ended up, and the arms are placed from there. A landing
        // robot stands one row lower, at 7 rather than 6, and its arms go down with it.
        var top = Stand(robot, Robot, 9, lean, lands, tones);
        // The 8 is the robot's left edge, (26 - 9) / 2. This arm starts in the figure's last
        // column, the other one column before its first.
        robot.Stamp(8 + 8, top + armTop, arm, tones);
        robot.Stamp(8 - 1, top + 9, "33/3./2.", tones);
        // Outlined only after the arms are on, so that body and arms get one line round them.
        return robot.Outline(Palette.Ink);
    }

    /// <summary>Puts a figure on the ground, bent to the side from its foot up; one that lands loses a row. Returns its highest row.</summary>
    private static int Stand(Bitmap frame, string rows, int width, int lean, bool lands, params ReadOnlySpan<(char, Color32)> tones)
    {
        var lines = rows.Split('\n').ToList();
        // Takes a row out of the body, not the feet or face: the tenth of the apple's fourteen,
        // the eleventh of the robot's fifteen.
        if (lands) lines.RemoveAt(lines.Count - 5);
        // Measured from below, so the feet stay on row 20 however many rows there are, and row 21
        // is left for the outline.
        var top = Height - 1 - lines.Count;
        for (var i = 0; i < lines.Count; i++)
        {
            // The foot row does not move and the top row moves by the full lean. For the apple
            // with a lean of 4, row 6 moves by 4 * 7 / 13, rounded to 2. At least two rows are
            // needed, or the divisor is zero.
            var shift = (int)MathF.Round(lean * (lines.Count - 1 - i) / (lines.Count - 1f));
            frame.Stamp((frame.Width - width) / 2 + shift, top + i, lines[i], tones);
        }
        return top;
    }

    private static Bitmap Sheet(int width, Bitmap[] frames)
    {
        var sheet = new Bitmap(width * frames.Length, Height);
        for (var i = 0; i < frames.Length; i++)
        {
            for (var y = 0; y < Height; y++)
            {
                // Reads the pixels row by row with the given width, so a frame of another width
                // would come out sheared.
                for (var x = 0; x < width; x++) sheet.Put(i * width + x, y, frames[i].Pixels[y * width + x]);
            }
        }
        return sheet;
    }

    private static Bitmap Shadows()
    {
        var shadows = new Bitmap(32, 3);
        shadows.Stamp(0, 0, "....ssssssss..../..ssssssssssss../....ssssssss....", ('s', Palette.Shadow with { A = 115 }));
        // The second half holds a smaller shadow, so the picture is two cells of 16 pixels.
        shadows.Stamp(16, 0, "......ssss....../....ssssssss..../......ssss......", ('s', Palette.Shadow with { A = 115 }));
        return shadows;
    }

    private static Bitmap Bubble()
    {
        var bubble = new Bitmap(9, 9);
        bubble.Stamp(0, 0, "..kkkkk../.kpppppk./kpppppppk/kpppppppk/kpppppppk/kpppppppk/kpppppppk/.ksssssk./..kkkkk..", Paper);
        return bubble;
    }

    /// <summary>Its first row opens the bubble's lower edge.</summary>
    private static Bitmap Tail()
    {
        var tail = new Bitmap(6, 6);
        tail.Stamp(0, 0, "kpppk./.kppk./..kppk/...kpk/....kk/.....k", Paper);
        return tail;
    }

    /// <summary>
    /// Shared by bubble and tail, so that their parchment and ink match where they join.
    /// </summary>
    private static (char, Color32)[] Paper => [('k', Palette.Ink), ('p', Palette.Parchment[4]), ('s', Palette.Parchment[3])];
}
