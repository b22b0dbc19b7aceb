using Engine;
using Game.UI;

namespace Workbench.Commands;

/// <summary>Shows the interface's surfaces as the game paints them: a row for each role, a column for each state.</summary>
internal static class SurfacesCommand
{
    [Command("surfaces FILE", "paint every button and panel surface into one picture")]
    private static int Run(Arguments arguments)
    {
        const int step = CourtSurfaces.Size + 4, factor = 5;
        var roles = Enum.GetValues<CourtButtonRole>();
        var sheet = new Bitmap((CourtSurfaces.Panel + 1) * step + 4, roles.Length * step + 4);
        Array.Fill(sheet.Pixels, Color32.Hex("3A2636"));
        for (var row = 0; row < roles.Length; row++)
        {
            for (var state = CourtSurfaces.Normal; state <= CourtSurfaces.Panel; state++)
            {
                var surface = CourtSurfaces.Paint(roles[row], state);
                for (var i = 0; i < surface.Pixels.Length; i++)
                {
                    if (surface.Pixels[i].A > 0) sheet[4 + state * step + i % CourtSurfaces.Size, 4 + row * step + i / CourtSurfaces.Size] = surface.Pixels[i];
                }
            }
        }
        var file = arguments.Word(0, "out/surfaces.png");
        sheet.Enlarge(factor).Save(file);
        Console.WriteLine(file);
        return 0;
    }
}
