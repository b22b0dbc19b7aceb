using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace Engine.Platform;

/// <summary>What the player's system speaks. .NET itself does not say where it runs without culture data.</summary>
public static unsafe class SystemLanguage
{
    /// <summary>The two letters of the language that the player prefers, or nothing where the system does not say.</summary>
    public static string Code
    {
        get
        {
            using var locales = SDL_GetPreferredLocales();
            return locales is { Count: > 0 } ? Marshal.PtrToStringUTF8((nint)locales[0].language) ?? "" : "";
        }
    }
}
