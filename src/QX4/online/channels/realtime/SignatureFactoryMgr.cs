using Zarn.Realtime;

namespace Zarn;

/// <summary>Keeps the signed-in player's source of realtime signatures. The scripts give it to the channel.</summary>
public class SignatureFactoryMgr : Singleton<SignatureFactoryMgr>
{
    ISignatureFactory? _signatureFactory;

    public ISignatureFactory GetSignatureFactory() => _signatureFactory ??= new ZarnSignatureFactory();

    /// <summary>The next player gets a factory of his own.</summary>
    public void Logout() => _signatureFactory = null;
}
