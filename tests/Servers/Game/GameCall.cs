using System.Text.Json;
using Servers.Realtime;
using Servers.Sdk;

namespace Servers.Game;

/// <summary>A call whose user token and arguments have been checked. It is used only under the world's lock.</summary>
/// <param name="deliveryUrl">Where clients post paid orders.</param>
public sealed class GameCall(World world, Keys keys, RealtimeServer realtime, Player player, long now, string version, string device, string deliveryUrl, Dictionary<string, JsonElement> arguments)
{
    public World World => world;

    public Keys Keys => keys;

    /// <summary>Through it players hear of what others do.</summary>
    public RealtimeServer Realtime => realtime;

    /// <summary>Who calls.</summary>
    public Player Player => player;

    /// <summary>Unix time in seconds.</summary>
    public long Now => now;

    /// <summary>The client's.</summary>
    public string Version => version;

    public string Device => device;

    public string DeliveryUrl => deliveryUrl;

    /// <summary>Empty when the argument is null.</summary>
    public string this[string argument] => arguments[argument].GetString() ?? "";

    public long Number(string argument) => arguments[argument].GetInt64();

    public JsonElement Json(string argument) => arguments[argument];
}
