namespace Zarn;

/// <summary>The lights of one view of a scene. <see cref="LightGroupMgr"/> must be created before it.</summary>
public class LightGroup : SceneBehaviour
{
    [Stored] public string groupTag = "";
    [Stored] public Light[]? childrenLight;

    public void ActivateAllLight(bool active)
    {
        foreach (var light in childrenLight ?? [])
            if (light.Exists())
                light.Enabled = active;
    }

    protected override void OnCreated()
    {
        if (LightGroupMgr.Exist && groupTag != "") LightGroupMgr.Inst.Register(this);
    }
}
