namespace Zarn.Realtime;

/// <summary>Where the channel gets the signature of each login.</summary>
public interface ISignatureFactory
{
    /// <summary>Null when there is none. The login then goes out without one.</summary>
    Task<Signature?> CreateConnectSignature(string clientId);

    /// <summary>Keeps a signature given as "t", "et", "n" and "s". Null makes the next login fetch a new one.</summary>
    void SetSign(Dictionary<string, object?>? sign);
}
