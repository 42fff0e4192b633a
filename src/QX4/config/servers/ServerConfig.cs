using System.Collections;
using System.Diagnostics.CodeAnalysis;
using System.Text.RegularExpressions;
using Newtonsoft.Json.Linq;
using Zarn.GameFramework;
using Zarn.Varnel;

namespace Zarn;

/// <summary>The game servers from the state service, the developers' servers, and the selected one.</summary>
public static partial class ServerConfig
{
    const string ServerListName = "ServerList";
    const string DevelopmentSetting = "server.development";
    const string SelectedServerKey = "Zarn.SelectedServer";
    const float PingSeconds = 5;
    const int PingUnfinished = short.MaxValue;

    /// <summary>The selected server at the time of the latest list.</summary>
    static ServerUrl? lastSelected;

    static ServerConfig() => Reset();

    /// <summary>Servers by id, in the order of the list.</summary>
    public static Dictionary<string, ServerUrl> ServerUrls { get; private set; }

    /// <summary>URLs of other services, by name.</summary>
    public static Dictionary<string, Uri> ExtraServerAddress { get; private set; }

    /// <summary>The developers' servers by id, from the setting "server.development", for example "local=http://127.0.0.1:8080/index, other=…".</summary>
    /// <remarks>The last entry of an id counts. One without a usable address is logged and left out.</remarks>
    public static Dictionary<string, string> DevAddress
    {
        get
        {
            var addresses = new Dictionary<string, string>();
            foreach (var entry in Settings.Text(DevelopmentSetting).Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
            {
                if (entry.Split('=', 2, StringSplitOptions.TrimEntries) is [{ Length: > 0 } id, var address] && Uri.TryCreate(VerifyUri(address), UriKind.Absolute, out _))
                    addresses[id] = address;
                else
                    Log.Error($"{DevelopmentSetting}: \"{entry}\" names no server.");
            }

            return addresses;
        }
    }

    /// <summary>The game's Facebook app id, from the setting "server.facebookId".</summary>
    public static string FBId => Settings.Text("server.facebookId");

    /// <summary>The server id chosen by the player or by <see cref="CheckServer"/>; empty before.</summary>
    public static string SelectedServer
    {
        get => Preferences.GetString(SelectedServerKey);
        set
        {
            Preferences.SetString(SelectedServerKey, value);
            Preferences.Save();
        }
    }

    /// <summary>The selected server, whose id is <see cref="GameConfig.ServerId"/>. Who plays on it stays there when the service no longer lists it.</summary>
    /// <exception cref="KeyNotFoundException">The list has never had such a server.</exception>
    public static ServerUrl ServerUrl => Selected ?? throw new KeyNotFoundException($"There is no server \"{GameConfig.ServerId}\".");

    /// <inheritdoc cref="ServerUrl"/>
    public static string ServerAddress => ServerUrl.Uri.AbsoluteUri;

    /// <inheritdoc cref="ServerUrl"/>
    public static string Url => ServerAddress;

    /// <inheritdoc cref="ServerUrl"/>
    [PublicApi] public static string ServerHost => ServerUrl.Uri.Host;

    /// <inheritdoc cref="ServerUrl"/>
    [PublicApi] public static int ServerPort => ServerUrl.Uri.Port;

    /// <summary>Like <see cref="ServerUrl"/>, but null if there is none.</summary>
    internal static ServerUrl? Selected =>
        ServerUrls.GetValueOrDefault(GameConfig.ServerId ?? "") ?? (lastSelected?.Id == GameConfig.ServerId ? lastSelected : null);

    /// <summary>The web page on which players rate the game.</summary>
    [PublicApi]
    public static string RateUrl => GetPage("redirect",
        ("type", "rate"), ("platform", $"{GameConfig.Platform}"), ("channelId", GameConfig.ChannelId), ("identifier", Host.AppId));

    [PublicApi]
    public static string GetPromotionUrl(string product) => GetPage("Promotion", ("channelId", GameConfig.ChannelId), ("p", product));

    [PublicApi]
    public static string GetInvitationUrl(string code, string inviter) => GetPage("invitationpage",
        ("code", code), ("platform", $"{GameConfig.Platform}"), ("channelId", GameConfig.ChannelId), ("identifier", Host.AppId),
        ("fbid", FBId), ("inviter", inviter));

    /// <summary>
    /// Sets all addresses from the state service. The member "ServerList" replaces the servers; other members are addresses of other services.
    /// </summary>
    public static void SetServerAddress(JToken? url)
    {
        if (url is JObject addresses)
        {
            foreach (var (name, value) in addresses)
            {
                if (name.Equals(ServerListName, StringComparison.OrdinalIgnoreCase)) (ServerUrls, lastSelected) = (ReadServers(value), Selected);
                else ExtraServerAddress[name] = GetUri((string?)value);
            }
        }
        else
        {
            Log.Logger.Error("Invalid server address: {Url}", url);
        }

        Log.Logger.Debug("Server address updated: {@ServerList} {@ServerAddress}", ServerUrls, ExtraServerAddress);
    }

    [PublicApi]
    public static bool TryGetExtraServerAddress(string server, [NotNullWhen(true)] out string? address)
    {
        address = ExtraServerAddress.GetValueOrDefault(server)?.AbsoluteUri;
        return address != null;
    }

    /// <summary>True if an address belongs to the host of the selected game server or of a listed one.</summary>
    public static bool IsGameServer(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var url) && ServerUrls.Values.Append(Selected).Any(server => server?.Uri.Host == url.Host);

    /// <summary>The server with this id, or the first one if it is unknown; null if there are no servers.</summary>
    public static ServerUrl? GetServerAddress(string? server) =>
        ServerUrls.GetValueOrDefault(server ?? "") ?? ServerUrls.Values.FirstOrDefault();

    /// <summary>Selects a server for a player who has none: the only one on which he has a character, or the one with the fastest reply.</summary>
    public static async Task CheckServer()
    {
        if (!string.IsNullOrWhiteSpace(SelectedServer)) return;
        var servers = ServerUrls.Values.Where(server => !server.IsTest).ToList();
        var pinged = servers.FindAll(server => !string.IsNullOrEmpty(server.PingAddress));
        if (pinged.Count < 2) return;

        await PingServers(pinged);
        var known = servers.FindAll(server => VarnelAccountMgr.HasRoleInfo(server.Id));
        SelectedServer = (known.Count == 1 ? known[0] : servers.MinBy(server => server.PingValue)!).Id;
    }

    /// <summary>Runs <see cref="CheckServer"/> as a routine.</summary>
    [PublicApi]
    public static IEnumerator CheckServer_Coroutine()
    {
        yield return CheckServer();
    }

    [PublicApi]
    public static List<ServerUrl> GetOrderByPingServerUrls() => [.. ServerUrls.Values.OrderBy(server => server.PingValue)];

    /// <summary>Pings all servers in parallel.</summary>
    public static async Task PingServers(List<ServerUrl> serverUrls)
    {
        var times = await Task.WhenAll(serverUrls.Select(server => PingAsync(server.PingAddress!)));
        for (var i = 0; i < times.Length; i++) serverUrls[i].PingValue = times[i];
    }

    /// <summary>Converts an address to a URI. An address without a scheme gets tcp.</summary>
    /// <exception cref="UriFormatException">That makes no address.</exception>
    public static Uri GetUri(string? address) => new(VerifyUri(address ?? ""), UriKind.Absolute);

    static string VerifyUri(string text) => IsURL(text) ? text : $"tcp://{text}";

    static bool IsURL(string text) => SchemeAndHost.IsMatch(text);

    static Dictionary<string, ServerUrl> ReadServers(JToken? list) =>
        WithThoseOfDevelopers(list?.ToObject<List<ServerUrl>>() ?? throw new FormatException($"\"{ServerListName}\" is no list."));

    /// <summary>Developers' servers replace listed ones with the same id.</summary>
    static Dictionary<string, ServerUrl> WithThoseOfDevelopers(List<ServerUrl> listed)
    {
        var servers = new Dictionary<string, ServerUrl>();
        foreach (var server in listed) servers[server.Id] = server;
        foreach (var (id, address) in DevAddress) servers[id] = new ServerUrl(id, address, isTest: true);
        return servers;
    }

    static async Task<int> PingAsync(string address)
    {
        Log.Info($"Ping : {address}");
        using var timeout = new CancellationTokenSource();
        Frames.CancelAfter(timeout, PingSeconds, Clock.Unscaled); // a paused game waits no longer
        int? time = null;
        try
        {
            time = await Ping.Measure(address, timeout.Token);
        }
        catch (OperationCanceledException)
        {
        }

        Log.Info($"Ping result: {address} {time ?? PingUnfinished}");
        return time ?? PingUnfinished;
    }

    /// <summary>The address of a page beside the server's "index".</summary>
    static string GetPage(string page, params (string Name, string Value)[] query) =>
        $"{Url.Replace("index", page)}?{string.Join('&', query.Select(part => $"{part.Name}={Uri.EscapeDataString(part.Value)}"))}";

    [GeneratedRegex(@"^[a-zA-Z]+://\w")]
    static partial Regex SchemeAndHost { get; }

    [ResetState, MemberNotNull(nameof(ExtraServerAddress), nameof(ServerUrls))]
    static void Reset()
    {
        (ExtraServerAddress, lastSelected) = ([], null);
        ServerUrls = WithThoseOfDevelopers([]);
    }
}
