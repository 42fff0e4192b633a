using System.Diagnostics;
using Newtonsoft.Json;

namespace Zarn.Varnel;

// Start-up: choosing an endpoint and building the server clients.
public partial class VarnelMgr
{
    const float PingSeconds = 3;
    const int Unreachable = -1;

    readonly Dictionary<string, UserServer> userServers = [];
    readonly Dictionary<string, IapServer> iapServers = [];
    Task? startUp;

    /// <summary>True if the server clients exist. They are also created if no endpoint answers.</summary>
    public bool Initialized { get; private set; }

    /// <exception cref="KeyNotFoundException">The manager is not <see cref="Initialized"/>.</exception>
    [NotForScripts, JsonIgnore] public UserServer UserServer => userServers[IpHost];

    /// <inheritdoc cref="UserServer"/>
    [NotForScripts, JsonIgnore] public IapServer IAPServer => iapServers[IpHost];

    /// <summary>
    /// Completes when start-up has finished, which the first frame begins. Await it to learn of a failure; a call after a failure tries again.
    /// </summary>
    public Task Initialize() => startUp is { IsFaulted: false } ? startUp : startUp = StartUp();

    async Task StartUp()
    {
        string[] hosts = [IpHost];
        var chosen = IpHost;
        if (string.IsNullOrWhiteSpace(IpHost))
        {
            if (string.IsNullOrWhiteSpace(MasterHost)) throw new InvalidOperationException("MasterHost is not set.");
            hosts = string.IsNullOrWhiteSpace(FallbackHost) ? [MasterHost] : [MasterHost, FallbackHost];
            var answers = await Task.WhenAll(hosts.Select(PingAsync));
            Log.Logger.Debug("Ping results: {Results}", answers);
            chosen = answers.FirstOrDefault(answer => answer.Milliseconds != Unreachable, answers[0]).Host;
        }

        foreach (var host in hosts)
        {
            var client = GetWebApiClient(host, PackageName, ChannelId, GameVersion, AppId, AppKey);
            userServers[host] = new UserServer(client);
            iapServers[host] = new IapServer(client);
        }

        IpHost = chosen;
        Initialized = true;
        Log.Logger.Information("IpHost={Host}", IpHost);
        Log.Logger.Information("VarnelMgr Initialized");
    }

    static async Task<(string Host, int Milliseconds)> PingAsync(string host)
    {
        using var request = new HttpRequest(host);
        using var limit = new CancellationTokenSource();
        Frames.CancelAfter(limit, PingSeconds);
        var watch = Stopwatch.StartNew();
        try
        {
            await request.SendOrThrow(limit.Token);
        }
        catch (OperationCanceledException)
        {
            Log.Info("Timeout");
            return (host, Unreachable);
        }
        catch (HttpFailureException failure)
        {
            // Any reply shows that the host is there, even an error page.
            if (failure.Result is not (HttpResult.StatusError or HttpResult.DataError)) return (host, Unreachable);
        }

        var milliseconds = (int)watch.ElapsedMilliseconds;
        Log.Info($"Ping to {host} successful! Time: {milliseconds} ms");
        return (host, milliseconds);
    }
}
