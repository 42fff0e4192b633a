namespace Zarn.Realtime;

/// <summary>Provides no signatures. The channel uses it until another factory is set.</summary>
public class DefaulSiganatureFactory : ISignatureFactory
{
    public Task<Signature?> CreateConnectSignature(string clientId) => Task.FromResult<Signature?>(null);

    public void SetSign(Dictionary<string, object?>? sign) { }
}
