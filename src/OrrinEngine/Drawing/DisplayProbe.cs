using System.Runtime.InteropServices;

namespace OrrinEngine;

/// <summary>Asks for a display before the window does: Raylib crashes where there is none.</summary>
static unsafe class DisplayProbe
{
    public static bool HasDisplay()
    {
        if (!OperatingSystem.IsLinux()) return true; // a desktop always has one there
        if (!NativeLibrary.TryLoad("libX11.so.6", out var library)) return false;
        var open = (delegate* unmanaged<nint, nint>)NativeLibrary.GetExport(library, "XOpenDisplay");
        var close = (delegate* unmanaged<nint, int>)NativeLibrary.GetExport(library, "XCloseDisplay");
        var display = open(0); // the one that the environment names
        if (display == 0) return false;
        _ = close(display);
        return true;
    }
}
