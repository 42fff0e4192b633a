namespace Zarn;

/// <summary>The lights for one view of a scene. A <see cref="LightGroupMgr"/> has to exist before it.</summary>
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
