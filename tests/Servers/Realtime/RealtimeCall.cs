using System.Text.Json;
using Servers.Sdk;

namespace Servers.Realtime;

/// <summary>A command whose arguments have been checked. It is used only under the world's lock.</summary>
public sealed class RealtimeCall(RealtimeServer server, World world, Connection connection, long nowMs, Dictionary<string, JsonElement> arguments)
{
    public RealtimeServer Server => server;

    public World World => world;

    /// <summary>Who calls.</summary>
    public Connection Connection => connection;

    public int PlayerId => connection.PlayerId;

    /// <summary>Unix time in milliseconds.</summary>
    public long NowMs => nowMs;

    public string this[string argument] => arguments[argument].GetString() ?? "";

    public bool Has(string argument) => arguments.ContainsKey(argument);

    public int Number(string argument) => arguments[argument].GetInt32();

    public long Long(string argument) => arguments[argument].GetInt64();

    public bool Flag(string argument) => arguments[argument].GetBoolean();

    public List<int> Numbers(string argument) => [.. arguments[argument].EnumerateArray().Select(number => number.GetInt32())];

    public JsonElement Json(string argument) => arguments[argument];

    /// <param name="complaint">Set when the client's code is at fault, not the player.</param>
    public static Exception Refuse(RealtimeCode code, string? complaint = null) => new Refusal((ErrorCode)code, complaint);
}
