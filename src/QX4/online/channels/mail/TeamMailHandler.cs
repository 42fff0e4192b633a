namespace Zarn;

/// <summary>Not built yet: mail of the team.</summary>
public class TeamMailHandler : MonoSingleton<TeamMailHandler>
{
    public void SyncMail() { }

    protected override void Construct() { }

    protected override void Release() { }
}
