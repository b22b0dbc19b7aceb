using Engine;
using Xunit;

namespace Atelier.Tests;

/// <summary>The committed pictures must fit what the game cuts out of them and hangs on them.</summary>
public class PictureTests
{
    private static readonly string Assets = FindAssets();

    [Theory]
    [InlineData("AfflictionFx/IdleAtlas", 64, 16, 384)]
    [InlineData("AfflictionFx/ArrivalAtlas", 96, 16, 276)]
    [InlineData("StatusFx/IdleAtlas", 64, 16, 304)]
    [InlineData("StatusFx/BurstAtlas", 80, 16, 480)]
    [InlineData("ArcaneFx/IdleAtlas", 64, 16, 192)]
    [InlineData("ArcaneFx/BurstAtlas", 80, 24, 720)]
    [InlineData("EnchantmentFx/IdleAtlas", 64, 16, 192)]
    [InlineData("EnchantmentFx/ApplicationAtlas", 80, 16, 396)]
    [InlineData("CourtFx/IdleAtlas", 64, 16, 192)]
    [InlineData("CourtFx/BurstAtlas", 64, 16, 180)]
    [InlineData("CourtFx/GardenAtlas", 64, 16, 120)]
    [InlineData("TaxCollectorFx/Atlas", 96, 16, 240)]
    [InlineData("TaxCollectorFx/Gems", 16, 12, 12)]
    [InlineData("LinkFx/NodesAtlas", 64, 16, 112)]
    [InlineData("SpiritFx/RageKnot", 32, 12, 96)]
    [InlineData("SpiritFx/RageTemper", 64, 12, 96)]
    [InlineData("SpiritFx/GhostIdle", 64, 12, 96)]
    [InlineData("SpiritFx/Parachute", 96, 12, 99)]
    [InlineData("SpiritFx/Ghost", 96, 12, 168)]
    [InlineData("SpiritFx/Rage", 96, 12, 192)]
    [InlineData("SpiritFx/Impact", 96, 12, 84)]
    [InlineData("SpiritFx/DropImpact", 96, 12, 84)]
    [InlineData("SpatialFx/WaldoHat", 32, 12, 48)]
    [InlineData("SpatialFx/WaldoCast", 96, 12, 144)]
    [InlineData("SpatialFx/WaldoOut", 96, 12, 96)]
    [InlineData("SpatialFx/WaldoIn", 96, 12, 96)]
    [InlineData("SpatialFx/NopeOut", 96, 12, 108)]
    [InlineData("SpatialFx/NopeIn", 96, 12, 84)]
    [InlineData("SpatialFx/RecallCharge", 96, 12, 132)]
    [InlineData("SpatialFx/RecallLand", 96, 12, 84)]
    [InlineData("PersonaFx/Samurai", 96, 12, 180)]
    [InlineData("PersonaFx/Politician", 96, 12, 168)]
    [InlineData("PersonaFx/Cure", 128, 12, 204)]
    [InlineData("PersonaFx/Slash", 96, 12, 84)]
    [InlineData("RecruitFx/Promotion", 96, 12, 168)]
    [InlineData("RecruitFx/Cloak", 96, 12, 168)]
    [InlineData("RecruitFx/Shed", 96, 12, 72)]
    [InlineData("RecruitFx/Broadcast", 160, 12, 216)]
    [InlineData("RecruitFx/Convert", 96, 12, 156)]
    [InlineData("RecruitFx/Contract", 96, 12, 156)]
    [InlineData("RecruitFx/Return", 96, 12, 120)]
    [InlineData("RecruitFx/Muster", 128, 12, 120)]
    [InlineData("RecruitFx/Arrival", 96, 12, 108)]
    [InlineData("TacticalFx/Blizzard", 160, 12, 216)]
    [InlineData("TacticalFx/Charge", 96, 12, 120)]
    [InlineData("TacticalFx/Intake", 64, 12, 72)]
    [InlineData("TacticalFx/Forge", 96, 12, 156)]
    [InlineData("HazardFx/Mine", 64, 12, 120)]
    [InlineData("HazardFx/Blast", 128, 12, 156)]
    [InlineData("HazardFx/Masonry", 96, 12, 168)]
    [InlineData("HazardFx/Wisp", 96, 12, 168)]
    [InlineData("RhythmFx/DanceAtlas", 64, 12, 88)]
    [InlineData("RhythmFx/BoomboxAtlas", 96, 12, 90)]
    [InlineData("RhythmFx/FloorAtlas", 40, 12, 60)]
    [InlineData("ManaRewardFx/Digits", 32, 11, 11)]
    [InlineData("ManaRewardFx/BurstAtlas", 64, 12, 144)]
    [InlineData("SniperFx/MuzzleAtlas", 64, 24, 192)]
    [InlineData("SniperFx/ImpactAtlas", 64, 24, 384)]
    [InlineData("PieceMotionFx/DustAtlas", 64, 7, 28)]
    [InlineData("PieceMotionFx/CrushAtlas", 64, 9, 36)]
    [InlineData("DriftFx/SmokeAtlas", 64, 7, 42)]
    [InlineData("IcbmFx/ImpactAtlas", 192, 10, 112)]
    public void Sheets_hold_the_frames_the_game_cuts(string name, int size, int columns, int count)
    {
        var sheet = Bitmap.Load(Path.Combine(Assets, "UI", name + ".png"));
        Assert.Equal((columns * size, (count + columns - 1) / columns * size), (sheet.Width, sheet.Height));

        // A run that was forgotten leaves a long stretch of empty frames.
        var empty = 0;
        for (var frame = 0; frame < count; frame++)
        {
            empty = sheet.Cut(frame % columns * size, frame / columns * size, size, size).Pixels.Any(pixel => pixel.A > 0) ? 0 : empty + 1;
            Assert.True(empty < 60, $"Nothing is painted around frame {frame}.");
        }
    }

    [Theory]
    [InlineData("Knight", 0.42f, 0.67f)]
    [InlineData("Bishop", 0.53f, 0.70f)]
    [InlineData("Rook", 0.44f, 0.65f)]
    [InlineData("Queen", 0.50f, 0.68f)]
    [InlineData("King", 0.50f, 0.68f)]
    [InlineData("Pony", 0.42f, 0.65f)]
    [InlineData("Pawn", 0.52f, 0.57f)]
    public void Pieces_stand_on_their_last_row_and_have_their_face_where_signs_hang(string piece, float right, float up)
    {
        foreach (var side in new[] { "White", "Black", "Corrupted" })
        {
            var picture = Bitmap.Load(Path.Combine(Assets, "Pieces", side, piece + ".png"));
            Assert.True(picture.Pixels[^picture.Width..].Count(pixel => pixel.A > 0) >= 6, $"{side} {piece} hangs in the air.");
            Assert.True(picture[(int)(right * picture.Width), (int)((1 - up) * picture.Height)].A > 0, $"{side} {piece} has no face.");
        }
    }

    private static string FindAssets()
    {
        var folder = new DirectoryInfo(AppContext.BaseDirectory);
        while (folder != null && !File.Exists(Path.Combine(folder.FullName, "Velmora.slnx"))) folder = folder.Parent;
        return Path.Combine(folder!.FullName, "assets");
    }
}
