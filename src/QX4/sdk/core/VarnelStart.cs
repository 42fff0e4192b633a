namespace Zarn.Varnel;

/// <summary>Creates the SDK manager with its scene, unless it exists or this build has no account server.</summary>
public sealed class VarnelStart : SceneBehaviour
{
    [Stored] public WorldObject? Template;

    protected override void OnCreated()
    {
        if (!VarnelMgr.Exist() && (Settings.Text("sdk.host") != "" || Settings.Text("sdk.ipHost") != "")) Engine.Instantiate(Template!);
    }
}
