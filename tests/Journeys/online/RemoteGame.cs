using System.Collections.Concurrent;
using System.Diagnostics;
using System.Text.Json;
using Servers;
using Servers.Sdk;

namespace QX4.Tests.Online;

/// <summary>A real game in a process of its own, without a window. The test plays it through the remote console.</summary>
sealed class RemoteGame : IDisposable
{
    const string Helpers = """
        function isOpen(page) return luaPageMgr ~= nil and luaPageMgr:IsPageActive(page) end
        function press(page, button, number)
            if number and number == lastPress then return true end -- pressed already, but the answer came too late
            local host = isOpen(page) and luaPageMgr:GetPage(page).Host
            local widget = host and host.IsFinishedBringIn and host:Part(button, CS.OrrinEngine.Button)
            local guard = host and luaPageMgr:GetPage(page).guard
            if guard and not guard.LetsThrough then return false end -- the page still ignores the fight's last presses
            if not widget or not widget:IsInteractable() or not widget.WorldObject.ActiveInScene then return false end
            lastPress = number
            widget:OnSubmit()
            return true
        end
        function enter(page, field, text)
            local host = isOpen(page) and luaPageMgr:GetPage(page).Host
            if not host or not host.IsFinishedBringIn then return false end
            host:Part(field, CS.OrrinEngine.InputField).Text = text
            return true
        end
        """;

    readonly WebServer server; // for the console of this game alone
    readonly string name;
    readonly string folder;
    readonly string settings;
    readonly SdkServer accounts;
    readonly BlockingCollection<string> answers = [];
    readonly ConcurrentQueue<string> log = [];
    Process process = null!;
    bool knowsHelpers;
    int presses;

    /// <param name="name">Its device.</param>
    /// <param name="settings">The file that leads to the other servers.</param>
    /// <param name="accounts">One of them. What it complains about ends a wait, as an error of the game does.</param>
    public RemoteGame(string name, string folder, string settings, SdkServer accounts)
    {
        this.accounts = accounts;
        this.name = name;
        this.folder = Path.Combine(folder, name);
        this.settings = settings;
        server = Task.Run(() => WebServer.Start()).Result;
        server.Console.Received += message =>
        {
            if (JsonDocument.Parse(message).RootElement.TryGetProperty("result", out var result)) answers.Add(result.GetString()!);
        };
        Start();
    }

    /// <summary>The desktop program of the same build.</summary>
    public static string Program => Path.Combine(
        AppContext.BaseDirectory.Replace(Path.Combine("tests", "Journeys"), Path.Combine("src", "Desktop")), "QX4.Desktop.dll");

    public IEnumerable<string> Errors => log.Where(line => line.Contains(" ERR "));

    /// <summary>Starts the game again on the same data folder.</summary>
    public void Start()
    {
        knowsHelpers = false;
        string[] arguments = [Program, "--headless", "--frames", "36000", "--settings", settings];
        process = Process.Start(new ProcessStartInfo("dotnet", arguments)
        {
            Environment =
            {
                ["QX4_APP_DEVICEID"] = name,
                ["QX4_APP_DEVELOPMENT"] = "1",
                ["QX4_DATAFOLDER"] = folder,
                ["QX4_CONSOLE_ADDRESS"] = server.ConsoleUrl,
                ["QX4_LUA_OUTSIDE"] = "1",
            },
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        })!;
        process.OutputDataReceived += Keep;
        process.ErrorDataReceived += Keep;
        process.BeginOutputReadLine();
        process.BeginErrorReadLine();
    }

    public void Kill()
    {
        process.Kill();
        process.WaitForExit();
        process.Dispose();
    }

    /// <summary>Waits until a Lua expression is true. Its statements may also act, as by <c>press(page, button)</c>.</summary>
    public void Until(string expression)
    {
        var watch = Stopwatch.StartNew();
        for (string? answer = null; answer != "True"; answer = knowsHelpers ? Ask($"return ({expression}) == true") : null)
        {
            knowsHelpers = knowsHelpers || Ask(Helpers) != null;
            var error = Errors.Concat(accounts.Complaints).FirstOrDefault();
            Assert.True(error == null && watch.Elapsed.TotalSeconds < 60 && !process.HasExited, $"{name} waited in vain for {expression}: {answer}\n{error}\n{this}");
            Thread.Sleep(50);
        }
    }

    public void Press(string page, string button) => Until($"press('{page}', '{button}', {++presses})");

    public void Enter(string page, string field, string text) => Until($"enter('{page}', '{field}', '{text}')");

    public void Close(string page) => Press(page, "Close");

    /// <summary>Null while the game is not there.</summary>
    public string? Ask(string script)
    {
        while (answers.TryTake(out _)) { }
        server.Console.Run(script).Wait();
        return answers.TryTake(out var answer, 1000) ? answer[(answer.IndexOf("):", StringComparison.Ordinal) + 2)..].Trim() : null;
    }

    public override string ToString() => string.Join('\n', log.Where(line => !line.Contains("return (")).TakeLast(60));

    public void Dispose()
    {
        if (!process.HasExited) Kill();
        server.DisposeAsync().AsTask().Wait();
    }

    void Keep(object sender, DataReceivedEventArgs output) => log.Enqueue($"{name} {output.Data}");
}
