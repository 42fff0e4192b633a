namespace Zarn;

/// <summary>A filterable list of titles. A click opens the form below a title, and another click closes it.</summary>
public class WindowLaunchersExt
{
    readonly List<(string Title, Func<string, bool> Fits, RpcTestMethod Form)> launchers = [];
    string searchMethod = "";

    /// <summary>The form that was opened last; null if it was closed.</summary>
    public RpcTestMethod? Opened { get; set; }

    /// <param name="fits">Whether the entry is shown for a filter text in lower case.</param>
    public void Add(string title, Func<string, bool> fits, RpcTestMethod form) => launchers.Add((title, fits, form));

    public void DoGUI()
    {
        searchMethod = DebugGui.TextField("搜索:", searchMethod);
        var filter = searchMethod.ToLowerInvariant();
        foreach (var (title, fits, form) in launchers)
        {
            if (!fits(filter)) continue;
            if (DebugGui.Button(title)) Opened = Opened == form ? null : form;
            if (Opened == form) form.DoGUI();
        }
    }
}
