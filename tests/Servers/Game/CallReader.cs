using System.Buffers.Text;
using System.Text.Json;
using Microsoft.AspNetCore.Http;
using Servers.Sdk;

namespace Servers.Game;

/// <summary>Checks the form of a call, its headers, its user token and its arguments.</summary>
sealed class CallReader(Keys keys)
{
    static readonly string[] platforms = ["Official", "AppStore", "GooglePlay", "China", "Amazon", "Overseas"];

    /// <summary>What an argument can be.</summary>
    internal static readonly Dictionary<string, Func<JsonElement, bool>> Kinds = new()
    {
        ["text"] = value => value.ValueKind == JsonValueKind.String,
        ["text?"] = value => value.ValueKind is JsonValueKind.String or JsonValueKind.Null,
        ["integer"] = value => value.ValueKind == JsonValueKind.Number && value.TryGetInt64(out _),
        ["integers"] = value => value.ValueKind == JsonValueKind.Array && value.EnumerateArray().All(item => Kinds!["integer"](item)),
        ["texts"] = value => value.ValueKind == JsonValueKind.Array && value.EnumerateArray().All(item => Kinds!["text"](item)),
        ["flag"] = value => value.ValueKind is JsonValueKind.True or JsonValueKind.False,
        ["object"] = value => value.ValueKind == JsonValueKind.Object,
        ["any"] = _ => true,
    };

    public static (Method Method, JsonElement Arguments) ReadBody(string body)
    {
        try
        {
            var call = JsonDocument.Parse(body).RootElement;
            Require(call.EnumerateObject().Select(member => member.Name).SequenceEqual(["method", "params", "id"]), "the members must be: method, params, id");
            Require(Kinds["integer"](call.GetProperty("id")) && call.GetProperty("params").ValueKind == JsonValueKind.Array, "id or params is malformed");
            var method = GameServer.Methods.GetValueOrDefault(call.GetProperty("method").GetString() ?? "");
            return (method ?? throw new Refusal(ErrorCode.ApiParameterError, "there is no such method"), call.GetProperty("params"));
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException)
        {
            throw new Refusal(ErrorCode.ApiParameterError, "the body is no JSON-RPC call");
        }
    }

    public static Dictionary<string, JsonElement> ReadArguments(Method method, JsonElement values)
    {
        var parameters = method.Parameters.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(parameter => parameter.Split(':')).ToList();
        var arguments = values.EnumerateArray().ToList();
        Require(parameters.Count == arguments.Count && parameters.Zip(arguments).All(pair => Kinds[pair.First[1]](pair.Second)), $"the arguments must be: {method.Parameters}");
        return parameters.Zip(arguments).ToDictionary(pair => pair.First[0], pair => pair.Second);
    }

    /// <summary>The role id in the call's user token, which the account server has sealed.</summary>
    public string ReadRole(IHeaderDictionary headers, long now)
    {
        Require(platforms.Contains(headers["Platform"].ToString()), "Platform is unknown");
        Require(headers["Cfgversion"] == "1", "Cfgversion is not 1");
        foreach (var name in (string[])["Version", "Channel", "DeviceId"]) Require(headers[name].ToString() != "", $"{name} is missing");

        var token = keys.Unseal("user", headers["AccessToken"]) ?? throw new Refusal(ErrorCode.TokenInvalid, "AccessToken is not a user token");
        var claims = JsonDocument.Parse(Base64Url.DecodeFromChars(token.Split('.')[1])).RootElement;
        Refusal.Unless(now < claims.GetProperty("et").GetInt64(), ErrorCode.TokenInvalid);
        return claims.GetProperty("id").GetString()!;
    }

    static void Require(bool condition, string complaint) => Refusal.Unless(condition, ErrorCode.ApiParameterError, complaint);
}
