namespace Zarn;

/// <summary>Not built yet: mail from the game.</summary>
public class SysMailHandler : MonoSingleton<SysMailHandler>
{
    public void SyncMail() { }

    protected override void Construct() { }

    protected override void Release() { }
}
