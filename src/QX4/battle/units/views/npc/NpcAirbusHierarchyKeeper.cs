namespace Zarn;

/// <summary>The view of the escorted airliner. It burns more with increasing damage, and leaves a wreck.</summary>
public class NpcAirbusHierarchyKeeper : UnitHierarchyKeeper
{
    internal const float ExplosionScale = 2;

    /// <summary>At each of these shares of its hit points the next of its fires breaks out.</summary>
    static readonly float[] targetPercentArr = [0.8f, 0.6f, 0.4f, 0.2f];

    readonly List<ParticleSystem?> damageEfxList = [];
    readonly List<SoundController> audioSources = [];

    [Stored] public WorldObject? normalModel;
    [Stored] public WorldObject? ruinedModel;

    /// <summary>The parent of the fires, which are activated in order. Each is a particle system with a sound.</summary>
    [Stored] public Transform? damageEfx;

    public AirbusControl? AirbusControl => field.Exists() ? field : field = GetComponent<AirbusControl>();

    /// <param name="hpPercent">From 0 to 1.</param>
    public void OnApplyDamage(float hpPercent)
    {
        for (var i = 0; i < targetPercentArr.Length; i++)
        {
            var burns = hpPercent <= targetPercentArr[i];
            if (i < audioSources.Count) audioSources[i].Mute = !burns;
            if (i >= damageEfxList.Count || damageEfxList[i].OrNull() is not { } fire || fire.IsPlaying == burns) continue;
            if (burns) fire.Play();
            else fire.Stop();
        }
    }

    public override void BuildUnit(Dictionary<byte, object?> unitData, bool revive)
    {
        base.BuildUnit(unitData, revive);
        if (AirbusControl.Exists()) AirbusControl.Enabled = true;
        normalModel.OrNull()?.SetActive(true);
        ruinedModel.OrNull()?.SetActive(false);
        if (damageEfxList.Count == 0 && damageEfx.Exists()) FindFires(damageEfx);
    }

    public override void DestroyUnit()
    {
        base.DestroyUnit();
        if (AirbusControl.Exists()) AirbusControl.Enabled = false; // from now on its wreck falls
        if (HUDCameraManager.Exist) HUDCameraManager.Inst.Play("EscortAirbus_AirbusExpHigh", needFadeIn: true, needFadeOut: true, WorldObject, scale: 1.8f);
        ExplosionManager.PlayerPlaneExplosion(Transform.Position, ExplosionScale);
        if (!ruinedModel.Exists()) return;
        normalModel.OrNull()?.SetActive(false);
        ruinedModel.SetActive(true);
    }

    void FindFires(Transform fires)
    {
        for (var i = 0; i < fires.ChildCount; i++)
        {
            damageEfxList.Add(fires.Child(i).GetComponent<ParticleSystem>());
            damageEfxList[i].OrNull()?.Stop();
        }

        fires.WorldObject.GetComponentsInChildren(audioSources);
        foreach (var sound in audioSources) sound.Mute = true;
    }
}
