using System.Globalization;
using System.Text;

namespace Zarn.Varnel;

// The headers that identify and sign every request.
public partial class VarnelMgr
{
    const string NotAvailable = "n/a";

    /// <summary>The signature of a request. It does not cover the query string.</summary>
    internal static string GetSign(string? body, string? appId, long timestamp, string? nonce, string? appKey) =>
        MD5.GetMD5Hash(MD5.GetMD5Hash(FormattableString.Invariant($"{appId}{body}{timestamp}{nonce}")) + appKey);

    static OrrinWebRequestRpcClient GetWebApiClient(string serverAddress, string? packageName, string? channelId, string? gameVersion, string appId, string appKey)
    {
        Log.Logger.Information("Varnel server address: {ServerAddress}", serverAddress);
        return new OrrinWebRequestRpcClient(serverAddress) { OnRequest = Sign };

        void Sign(HttpRequest request)
        {
            ArgumentException.ThrowIfNullOrEmpty(appId);
            if (Host.DeviceId != NotAvailable) request.SetHeader("deviceId", Host.DeviceId);
            if (Host.DeviceName is not (NotAvailable or "<unknown>")) request.SetHeader("deviceName", Identifys.Base64Encode(Host.DeviceName));
            if (!string.IsNullOrWhiteSpace(packageName)) request.SetHeader("packageName", packageName);
            if (!string.IsNullOrWhiteSpace(channelId)) request.SetHeader("channelId", channelId);
            if (!string.IsNullOrWhiteSpace(gameVersion)) request.SetHeader("gameVersion", gameVersion);

            var timestamp = DateTimeOffset.UtcNow.ToUnixTimeMilliseconds();
            var nonce = Guid.NewGuid().ToString("N");
            request.SetHeader("appId", appId);
            request.SetHeader("timestamp", timestamp.ToString(CultureInfo.InvariantCulture));
            request.SetHeader("nonce", nonce);
            request.SetHeader("sign", GetSign(Encoding.UTF8.GetString(request.Body), appId, timestamp, nonce, appKey));
        }
    }
}
