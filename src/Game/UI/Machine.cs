using System.Diagnostics;
using Microsoft.Win32;

namespace Game.UI;

/// <summary>What the player's computer calls itself, for reports about it.</summary>
public static class Machine
{
    private const string Unknown = "unknown";

    public static string Model
    {
        get
        {
            try
            {
                var model = OperatingSystem.IsWindows() ? Registry.GetValue(@"HKEY_LOCAL_MACHINE\HARDWARE\DESCRIPTION\System\BIOS", "SystemProductName", null) as string
                    : OperatingSystem.IsMacOS() ? Ask("sysctl", "-n", "hw.model")
                    : Read("/sys/class/dmi/id/product_name") ?? Read("/proc/device-tree/model");
                return model?.Trim('\0', ' ', '\n') is { Length: > 0 } told ? told : Unknown;
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException or System.Security.SecurityException or System.ComponentModel.Win32Exception)
            {
                return Unknown;
            }
        }
    }

    private static string? Read(string file) => File.Exists(file) ? File.ReadAllText(file) : null;

    private static string Ask(string program, params string[] arguments)
    {
        using var process = Process.Start(new ProcessStartInfo(program, arguments) { RedirectStandardOutput = true })!;
        return process.StandardOutput.ReadToEnd();
    }
}
