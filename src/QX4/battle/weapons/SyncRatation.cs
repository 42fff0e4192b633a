namespace Zarn;

/// <summary>Copies the rotation of one node to another.</summary>
public class SyncRatation : SceneBehaviour
{
    [Stored] public Transform? master;
    [Stored] public Transform? client;

    protected override void OnUpdate()
    {
        if (master.Exists() && client.Exists()) client.Rotation = master.Rotation;
    }
}
