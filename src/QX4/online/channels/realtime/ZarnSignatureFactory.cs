using Zarn.Realtime;

namespace Zarn;

/// <summary>Requests signatures from the game server and caches the last one until it expires.</summary>
public class ZarnSignatureFactory : ISignatureFactory
{
    long _timestamp;
    long _expireAt;
    [NotLogged] string? _nonce;
    [NotLogged] string? _signatureContent;

    /// <summary>The client id that the kept signature is for; null for any.</summary>
    string? _clientId;

    public async Task<Signature?> CreateConnectSignature(string clientId)
    {
        if (_expireAt < DateTimeEngine.GetUnixTime() || (_clientId ?? clientId) != clientId)
        {
            var result = await AsyncJsonRPC.Request("CreatSignature", clientId);
            if (!result.Success || !new[] { "s", "t", "n", "et" }.All(result.ContainsKey)) return null;
            SetSign(new Dictionary<string, object?>(result));
            _clientId = clientId;
        }

        return new Signature(_signatureContent, _timestamp, _expireAt, _nonce);
    }

    /// <inheritdoc/>
    /// <exception cref="InvalidCastException">A time is no integer.</exception>
    public void SetSign(Dictionary<string, object?>? sign)
    {
        if (sign == null) SetSign(0, 0, null, null);
        else SetSign(sign.Get<long>("t"), sign.Get<long>("et"), sign.Get<string>("n"), sign.Get<string>("s"));
    }

    public void SetSign(long t, long et, string? n, string? s) => (_timestamp, _expireAt, _nonce, _signatureContent, _clientId) = (t, et, n, s, null);
}
