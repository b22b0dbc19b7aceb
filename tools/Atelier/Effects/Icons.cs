/*
 * Holds small pictures as text and draws them centred on a point with an ink outline. Slashes part
 * the rows of an icon, and each digit picks a tone of the ramp passed in, so one shape can appear
 * in many colours. Icon builds a temporary bitmap, outlines it there and copies the result, so
 * nothing already painted in the target gets inked.
 */
using Atelier.Painting;
using Engine;

namespace Atelier.Effects;

/// <summary>Small typed things that effects throw about. Their digits are tones of the ramp they are drawn with.</summary>
internal static class Icons
{
    public const string
        Heart = ".44.33./4544333/4433332/.33322./..322../...2...",
        Skull = "..55555../.5555554./555555544/500555004/500454004/554505443/.5555443./.4343432./.4.3.3.3.",
        Flask = "...11.../...33.../...53.../...53.../..5433../.544332./54443322/54443322/.443322./..3322..",
        Crown = "5.....5.....4/54...454...43/554.54443.433/5544444433333/4444444333332/1414141314121/4444433333322",
        Note = "...554/...5.4/...5.4/...5.3/.445.3/4444.3/.44.33",
        Sheet = "5555554../55555544./51115554./55555553./51111153./55555553./51111153./55555553./51115553./44444433.",
        Seal = ".4433./444333/455332/433322/.3322.",
        Pendant = "..5..5../...55.../..4444../.454433./45122132/44122132/.441132./..4332../...32...",
        Scissors = "55....44/.55..44./..5544../...44.../..3443../.3..3.3./.33..33.",
        Gear = "..44..33./.44443333/444554333/4455..333/.45...33./4455.3332/444443322/.33332222/..33..22.",
        Brick = "444444443/433333332/433333332/322222222",
        Plate = "4444444433/4555555432/4544444322/4544444322/4544443322/.54444332./.54443322./..443322../...4322...",
        Banner = "443333332/433333332/433553332/435335332/433553332/433333322/43333332./333.322../32...2...";

    extension(Bitmap picture)
    {
        /// <summary>An icon with its middle on a point, inked all round.</summary>
        public void Icon(float x, float y, string icon, Ramp ramp, bool mirrored = false)
        {
            var rows = icon.Split('/');
            // The extra two pixels leave an empty border of one on each side for the ink. Heart
            // has 7 columns and 6 rows, so its stamp is 9 by 8, and at (32, 32) its corner lands
            // on (28, 28).
            var stamp = new Bitmap(rows.Max(row => row.Length) + 2, rows.Length + 2);
            stamp.Stamp(1, 1, icon, ramp);
            picture.Draw(stamp.Outline(ramp[0]), (int)MathF.Round(x - stamp.Width / 2f), (int)MathF.Round(y - stamp.Height / 2f), mirrored);
        }
    }
}
