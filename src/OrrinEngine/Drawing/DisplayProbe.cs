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

        // The one that the environment names. It stays open: a virtual display starts anew when its last program leaves, and a
        // window that opens just then crashes.
        return open(0) != 0;
    }
}
