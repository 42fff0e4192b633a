namespace Zarn.Realtime;

/// <summary>Has no signatures. The channel uses it until it is given another factory.</summary>
public class DefaulSiganatureFactory : ISignatureFactory
{
    public Task<Signature?> CreateConnectSignature(string clientId) => Task.FromResult<Signature?>(null);

    public void SetSign(Dictionary<string, object?>? sign) { }
}
