using Engine;

namespace Workbench.Commands;

internal static class SettingsCommand
{
    [Command("settings [--device mouse|keys|pad]", "changes every setting in a real window by one device after the other, applies, cancels, resets and starts anew")]
    private static int Run(Arguments arguments)
    {
        Log.ToConsole = false;
        var faults = 0;
        foreach (var device in Enum.GetValues<SettingsVisitor.Device>())
        {
            if (arguments.Option("device") is { Length: > 0 } wanted && !wanted.Equals(device.ToString(), StringComparison.OrdinalIgnoreCase)) continue;
            var data = Directory.CreateTempSubdirectory("velmora-settings").FullName;
            var tour = new SettingsTour(new HostOptions { View = View.Window, Data = data }, device);
            tour.Run();
            foreach (var fault in tour.Faults) Console.WriteLine(fault);
            Console.WriteLine($"{device}: {tour.Faults.Count} faults");
            faults += tour.Faults.Count;
            Directory.Delete(data, recursive: true);
        }
        return faults > 0 ? 1 : 0;
    }
}
