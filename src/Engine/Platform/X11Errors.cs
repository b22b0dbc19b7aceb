using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace Engine.Platform;

/// <summary>
/// X ends a program at its first error, and there is one that nobody can avoid: while the window enters or leaves the full screen, the
/// window manager may take away the frame that SDL is just measuring.
/// </summary>
internal static unsafe class X11Errors
{
    private const int ErrorCode = 32;

    public static void Survive()
    {
        if (SDL_GetCurrentVideoDriver() != "x11") return;
        if (!NativeLibrary.TryLoad("libX11.so.6", out var library) || !NativeLibrary.TryGetExport(library, "XSetErrorHandler", out var set)) return;
        ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<nint, byte*, int>, nint>)set)(&Tell);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int Tell(nint display, byte* error)
    {
        Log.Warning($"X11 error {error[ErrorCode]}");
        return 0;
    }
}
