/*
 * Holds the shared colours as static ramps and single inks. Ramps run from dark to light and are
 * picked by tone number from 0, as Relief.Ink and Brush.Recolour do, so reordering or removing a
 * tone shifts every picture that uses the ramp. Lengths differ from four to seven tones, so a tone
 * number that suits one ramp may not suit another.
 */
using Engine;

namespace Atelier.Painting;

/// <summary>The game's ramps: shadows turn to plum, lights to yellow. A new picture takes its colours from here.</summary>
public static class Palette
{
    public static readonly Ramp Ivory = new("43273A 7A4B50 B5815F E0B98A F5E2B4 FFF9E2");
    public static readonly Ramp Obsidian = new("0A0811 15121F 231F36 39365A 666D9C BCCBEA");
    public static readonly Ramp Verdigris = new("0C171D 152D33 234B4B 42755F 86A773 D5DC9A");
    public static readonly Ramp Flesh = new("10070F 1F0B1C 35122C 571C41 8E2F5C D85B80");

    public static readonly Ramp Brass = new("3A202B 70442F A9763C D9A954 F6D985 FFF6CF");
    public static readonly Ramp Steel = new("171322 322E48 585B7B 8A90AB C3CCD8 F6FBF6");
    public static readonly Ramp Copper = new("1E0F18 45232A 743C33 A5653F D3995C F0D08C");

    public static readonly Ramp Sapphire = new("141B40 1F3B7A 2F68AD 55A5DB A5E3F0 F2FFFF");
    public static readonly Ramp Garnet = new("2A0A1B 5E1230 A01F40 DB4A52 FF9C86 FFE6D0");
    public static readonly Ramp Rose = new("2C0A26 6A1248 B8246A F0568A FFA3B0 FFEDE0");
    public static readonly Ramp RoyalBlue = new("171A3A 263263 3A5596 5F87BE A3C8DE EAF6F0");
    public static readonly Ramp Wine = new("1D0717 430E28 7A1C38 B53A47 E58270 FFD9B8");
    public static readonly Ramp Rot = new("160817 34102E 5C1A46 8E2C5E CB5A82 FFB0B4");

    /// <summary>
    /// The two cell ramps do not overlap: the lightest dark tone, 7E5C5E, is still below the
    /// darkest light one, 8E7660, in each channel. Keep that gap when changing either, or light and
    /// dark cells may blur together.
    /// </summary>
    public static readonly Ramp LightCell = new("8E7660 A68D6C BDA57F CFBA92 E0CDA6");
    public static readonly Ramp DarkCell = new("33202C 432B38 573A46 694A52 7E5C5E");
    public static readonly Ramp FrameWood = new("130C14 241722 38232E 4C303A 654349");
    /// <summary>
    /// The longest ramp here, with seven tones set close together, and even its last one is dark.
    /// </summary>
    public static readonly Ramp Cloth = new("0F0B13 17101B 201624 2B1D2D 3A2636 4E323E 694446");
    public static readonly Ramp Stone = new("2A2230 4A3F49 6E6264 958A80 BDB29B E3D9B9");
    /// <summary>
    /// Four tones, 0 to 3, so three thresholds in Brush.Recolour span it exactly.
    /// </summary>
    public static readonly Ramp Moss = new("1E2A2A 33483A 55703F 82964C");
    public static readonly Ramp Parchment = new("6B4A3E 9C7A58 C9AC7C E2CC9F EFE0BD FAF1D8");

    public static readonly Ramp Mana = new("0B2233 124C60 1F858F 4FC9BC A5F2DB F4FFF8");
    public static readonly Ramp Danger = new("2A0814 6A1428 A82A38 DB5548 FF9C7C FFE6D0");
    public static readonly Ramp Ice = new("16204A 2A4E8A 4B8BC4 86C6E6 C8EEF4 FFFFFF");
    public static readonly Ramp Poison = new("12200F 28461A 4C7A22 86B52E CBE55A FAFFC0");
    /// <summary>
    /// Five tones, so the brightest is number 4, not 5 as in the ramps of six.
    /// </summary>
    public static readonly Ramp Ghost = new("16303C 2A5A66 5AA0A0 A5DCCB EAFFF4");
    public static readonly Ramp Fire = new("5A1A2A B83A34 F2913C FFDC74 FFFDE8");
    public static readonly Ramp Smoke = new("3A2E3E 66566A 9A8890 CDBDB4");
    public static readonly Ramp Dust = new("7A5648 A8775F D9B083 F5E2B4");

    public static readonly Ramp Skin = new("553050 8E4F6D C57E88 EBB0A6 FBDCCB FFF3E8");

    /// <summary>Outer contours of pieces, by the side's material.</summary>
    public static readonly Color32 IvoryInk = Color32.Hex("26131F"), ObsidianInk = Color32.Hex("07060C"), VerdigrisInk = Color32.Hex("0A1016");

    /// <summary>Contact shadows, laid on with <see cref="ShadowShare"/>.</summary>
    public static readonly Color32 Shadow = Color32.Hex("1B0E1C");

    /// <summary>
    /// Meant as the share for Brush.Blend, where 1 would hide the ground. Over an opaque pixel with
    /// red 200, the shadow's red 27 gives 27 * 0.45 + 200 * 0.55, about 122.
    /// </summary>
    public const float ShadowShare = 0.45f;

    /// <summary>The ink around surfaces of the interface and around portraits.</summary>
    public static readonly Color32 Ink = Color32.Hex("110F16");
}
