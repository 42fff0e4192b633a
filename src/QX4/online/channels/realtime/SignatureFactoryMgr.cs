using Zarn.Realtime;

namespace Zarn;

/// <summary>Keeps the signature factory of the signed-in player. The scripts pass it to the channel.</summary>
public class SignatureFactoryMgr : Singleton<SignatureFactoryMgr>
{
    ISignatureFactory? signatureFactory;

    public ISignatureFactory GetSignatureFactory() => signatureFactory ??= new ZarnSignatureFactory();

    /// <summary>Removes the factory, so that the next player gets a new one.</summary>
    public void Logout() => signatureFactory = null;
}
