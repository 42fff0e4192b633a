using System.Diagnostics;

namespace OrrinEngine;

public static partial class Host
{
    /// <summary>Raised when the machine runs out of memory. Free whatever can be loaded again.</summary>
    public static event Action? LowMemory;

    /// <summary>Shows a dialog with one or two buttons. The game sets it.</summary>
    public static Func<DialogRequest, Task<bool>>? Dialog { get; set; }

    /// <summary>Opens a checked web address; by default in the system's browser.</summary>
    public static Action<Uri>? Browser { get; set; }

    /// <summary>Asks the player a question. If no dialog can be shown, the question is logged and the answer is no.</summary>
    public static Task<bool> Ask(DialogRequest request)
    {
        if (Dialog is { } show) return show(request);
        Log.Warning($"Nobody can answer \"{request.Title}: {request.Text}\". It counts as no.");
        return Task.FromResult(false);
    }

    /// <summary>Opens a web page in the browser. Addresses other than http and https are logged and return false.</summary>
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
