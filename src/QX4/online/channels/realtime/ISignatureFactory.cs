namespace Zarn.Realtime;

/// <summary>Provides the signatures for logins to the realtime server.</summary>
public interface ISignatureFactory
{
    /// <summary>Creates a signature; null if there is none, in which case the login is sent without it.</summary>
    Task<Signature?> CreateConnectSignature(string clientId);

    /// <summary>Stores a signature with the members "t", "et", "n" and "s". Null makes the next login request a new one.</summary>
    void SetSign(Dictionary<string, object?>? sign);
}
