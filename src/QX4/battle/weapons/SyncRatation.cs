namespace Zarn;

/// <summary>Turns one node as another one turns.</summary>
public class SyncRatation : SceneBehaviour
{
    [Stored] public Transform? master;
    [Stored] public Transform? client;

    protected override void OnUpdate()
    {
        if (master.Exists() && client.Exists()) client.Rotation = master.Rotation;
    }
}
