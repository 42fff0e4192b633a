using System.Runtime.InteropServices;

namespace QX4.Desktop;

/// <summary>
/// Lets the program write to the terminal that started it. Windows gives a program that opens no console window none, not even that one.
/// </summary>
static partial class ParentConsole
{
    const int OfParent = -1;
    const int Output = -11;
    const int Error = -12;

    /// <summary>Call this before the first use of <see cref="Console"/>. Redirected output stays redirected.</summary>
    public static void Attach()
    {
        if (!OperatingSystem.IsWindows()) return;
        var (output, error) = (GetStdHandle(Output), GetStdHandle(Error));
        if (!AttachConsole(OfParent)) return; // started with a double click
        if (output > 0) SetStdHandle(Output, output);
        if (error > 0) SetStdHandle(Error, error);
    }

    [LibraryImport("kernel32")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool AttachConsole(int process);

    [LibraryImport("kernel32")]
    private static partial nint GetStdHandle(int stream);

    [LibraryImport("kernel32")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool SetStdHandle(int stream, nint handle);
}
