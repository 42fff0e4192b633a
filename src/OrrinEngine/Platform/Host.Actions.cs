using System.Diagnostics;

namespace OrrinEngine;

public static partial class Host
{
    /// <summary>The machine's memory runs out: let go of what can be loaded again.</summary>
    public static event Action? LowMemory;

    /// <summary>Shows a yes-or-no question; set by whoever can draw one.</summary>
    public static Func<DialogRequest, Task<bool>>? Dialog { get; set; }

    /// <summary>Opens a checked address; the system's browser unless set.</summary>
    public static Action<Uri>? Browser { get; set; }

    /// <summary>Asks the player. Where nothing can show the question it is logged and the answer is no.</summary>
    public static Task<bool> Ask(DialogRequest request)
    {
        if (Dialog is { } show) return show(request);
        Log.Warning($"Nobody can answer \"{request.Title}: {request.Text}\". It counts as no.");
        return Task.FromResult(false);
    }

    /// <summary>Opens a web page outside the game. Only http and https addresses; others are logged and give false.</summary>
    public static bool OpenUrl(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var url) || (url.Scheme != Uri.UriSchemeHttp && url.Scheme != Uri.UriSchemeHttps))
        {
            Log.Warning($"\"{address}\" is no web address. It stays closed.");
            return false;
        }

        try
        {
            (Browser ?? StartBrowser)(url);
            return true;
        }
        catch (Exception error)
        {
            Log.Error($"{url} can't be opened: {error.Message}");
            return false;
        }
    }

    internal static void OnLowMemory()
    {
        if (LowMemory is { } handlers) Callback.Run(handlers);
    }

    /// <summary>Hands the address over as one argument of a program, never through a shell.</summary>
    static void StartBrowser(Uri url)
    {
        var program = Machine.System switch
        {
            HostSystem.Windows => "explorer",
            HostSystem.MacOS => "open",
            _ => "xdg-open",
        };
        var start = new ProcessStartInfo(program) { UseShellExecute = false };
        start.ArgumentList.Add(url.AbsoluteUri);
        using var process = Process.Start(start);
    }
}
