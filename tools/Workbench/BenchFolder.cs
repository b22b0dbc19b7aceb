using System.Security.Cryptography;
using System.Text;
using Engine;

namespace Workbench;

/// <summary>Where the bench keeps its data between runs. Each clone has folders of its own, so that clones side by side share no settings or saves.</summary>
internal static class BenchFolder
{
    private static readonly string _clone = Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(Resources.Root)))[..8];

    public static string For(string purpose) => Path.Combine(Path.GetTempPath(), $"velmora-{purpose}-{_clone}");
}
