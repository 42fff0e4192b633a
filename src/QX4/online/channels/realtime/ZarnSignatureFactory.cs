using Zarn.Realtime;

namespace Zarn;

/// <summary>Requests signatures from the game server and caches the last one until it expires.</summary>
public class ZarnSignatureFactory : ISignatureFactory
{
    long timestamp;
    long expireAt;
    [NotLogged] string? nonce;
    [NotLogged] string? signatureContent;

    /// <summary>The client id that the kept signature is for; null for any.</summary>
    string? clientId;

    public async Task<Signature?> CreateConnectSignature(string clientId)
    {
        if (expireAt < DateTimeEngine.GetUnixTime() || (this.clientId ?? clientId) != clientId)
        {
            var result = await AsyncJsonRPC.Request("CreatSignature", clientId);
            if (!result.Success || !new[] { "s", "t", "n", "et" }.All(result.ContainsKey)) return null;
            SetSign(new Dictionary<string, object?>(result));
            this.clientId = clientId;
        }

        return new Signature(signatureContent, timestamp, expireAt, nonce);
    }

    /// <inheritdoc/>
    /// <exception cref="InvalidCastException">A time is no integer.</exception>
    public void SetSign(Dictionary<string, object?>? sign)
    {
        if (sign == null) SetSign(0, 0, null, null);
        else SetSign(sign.Get<long>("t"), sign.Get<long>("et"), sign.Get<string>("n"), sign.Get<string>("s"));
    }

    public void SetSign(long t, long et, string? n, string? s)
    {
        timestamp = t;
        expireAt = et;
        nonce = n;
        signatureContent = s;
        clientId = null;
    }
}
