namespace Zarn;

/// <summary>Enables one light group at a time. <see cref="CameraManager"/> selects it whenever the camera changes.</summary>
public class LightGroupMgr : MonoSingleton<LightGroupMgr>
{
    /// <summary>The group that is enabled when it registers.</summary>
    [Stored] public string defaultGroupTag = "";

    readonly SerializableLightGroupDict groups = [];

    /// <summary>A second group of the same name is ignored.</summary>
    public void Register(LightGroup? lg)
    {
        if (lg.Exists() && groups.TryAdd(lg.groupTag, lg)) lg.ActivateAllLight(lg.groupTag == defaultGroupTag);
    }

    [PublicApi]
    public void UnRegister(LightGroup? lg)
    {
        if (lg.Exists() && groups.GetValueOrDefault(lg.groupTag) == lg) groups.Remove(lg.groupTag);
    }

    /// <summary>Enables the group with this name and disables all others.</summary>
    public void EnableGroup(string groupTag)
    {
        foreach (var (name, group) in groups) group.OrNull()?.ActivateAllLight(name == groupTag);
    }

    protected override void Construct() { }

    protected override void Release() => groups.Clear();
}
