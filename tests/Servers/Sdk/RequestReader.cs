using System.Buffers.Text;
using System.Globalization;
using System.Net;
using System.Text.Json;
using System.Text.RegularExpressions;
using Microsoft.AspNetCore.Http;

namespace Servers.Sdk;

/// <summary>Checks a request's signature, and the names, order and formats of its fields.</summary>
sealed partial class RequestReader(Keys keys)
{
    const long ClockToleranceMs = 5 * 60 * 1000;

    static readonly Dictionary<string, Func<string, bool>> formats = new()
    {
        ["extraData"] = IsTextMap,
        ["accountType"] = text => text == "" || WireNames.AccountTypes.Contains(text),
        ["verifyCodeType"] = text => text is "Phone" or "Email",
        ["usage"] = text => WireNames.Usages.Contains(text),
        ["payWay"] = WireNames.PayWays.ContainsKey,
        ["payWayString"] = WireNames.PayWays.ContainsKey,
        ["productType"] = text => text is "0" or "1" or "2" or "3",
        ["price"] = text => decimal.TryParse(text, NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out _),
        ["couponId"] = IsInteger,
        ["realNameId"] = IsInteger,
        ["scene"] = IsInteger,
        ["page"] = text => IsInteger(text) && text[0] != '-',
    };

    readonly HashSet<string> nonces = [];

    public Dictionary<string, string> Read(Verb verb, HttpRequest request, string body)
    {
        Require(request.Method == "POST" && !request.QueryString.HasValue, "not a POST without a query");
        CheckSignature(request.Headers, body);
        Require(Base64.IsValid(request.Headers["deviceName"].ToString()), "deviceName is not Base64");
        Require(body == "" || request.ContentType?.Split(';')[0] == "application/x-www-form-urlencoded", "the body is not a form");

        var pairs = body.Split('&', StringSplitOptions.RemoveEmptyEntries).Select(pair => pair.Split('=', 2)).ToList();
        Require(pairs.TrueForAll(pair => pair.Length == 2) && pairs.Select(pair => pair[0]).SequenceEqual(verb.FieldNames), $"the fields must be: {verb.Fields}");
        var fields = pairs.ToDictionary(pair => pair[0], pair => WebUtility.UrlDecode(pair[1]));
        foreach (var (name, value) in fields)
            Require(name == verb.FreeText || !formats.TryGetValue(name, out var fits) || fits(value), $"{name} is malformed");
        return fields;
    }

    void CheckSignature(IHeaderDictionary headers, string body)
    {
        string timestamp = headers["timestamp"].ToString(), nonce = headers["nonce"].ToString();
        Refusal.Unless(headers["appId"] == keys.AppId, ErrorCode.AppNotExist, "appId is wrong");
        Refusal.Unless(Secrets.Same(headers["sign"].ToString(), keys.SignRequest(body, timestamp, nonce)), ErrorCode.SignError, "the signature is wrong");
        var recent = long.TryParse(timestamp, NumberStyles.None, CultureInfo.InvariantCulture, out var sent)
            && Math.Abs(DateTimeOffset.UtcNow.ToUnixTimeMilliseconds() - sent) <= ClockToleranceMs;
        Refusal.Unless(recent, ErrorCode.TimestampIncorrect, "timestamp is not the current time in milliseconds");
        Refusal.Unless(Nonce.IsMatch(nonce) && nonces.Add(nonce), ErrorCode.SignError, "nonce is malformed or was used before");
    }

    static void Require(bool condition, string complaint) => Refusal.Unless(condition, ErrorCode.ApiParameterError, complaint);

    static bool IsInteger(string text) => int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out _);

    static bool IsTextMap(string text) => text == "null" || Parse<Dictionary<string, string?>>(text) != null;

    /// <summary>Null when the text is not JSON of that shape. Member names are case-sensitive.</summary>
    public static T? Parse<T>(string? json) where T : class
    {
        try
        {
            return JsonSerializer.Deserialize<T>(json ?? "null");
        }
        catch (JsonException)
        {
            return null;
        }
    }

    [GeneratedRegex(@"^[0-9a-f]{32}\z")]
    static partial Regex Nonce { get; }
}
