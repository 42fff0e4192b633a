namespace Zarn;

/// <summary>Not built yet: all mail, reports and logs.</summary>
public class MailHandler : MonoSingleton<MailHandler>
{
    public void SyncMail() { }

    protected override void Construct() { }

    protected override void Release() { }
}
