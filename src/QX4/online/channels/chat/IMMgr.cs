namespace Zarn.Realtime;

/// <summary>Not built yet: conversations with friends and the team.</summary>
public class IMMgr : MonoSingleton<IMMgr>
{
    public void Init() { }

    public void SyncAllMsg() { }

    protected override void Construct() { }

    protected override void Release() { }
}
