namespace Zarn;

/// <summary>The fire on the space elevator, which grows with the damage. When it is destroyed, its tether breaks and falls into the sea.</summary>
public class SpaceElevatorEffect : SceneBehaviour, IBuildingEffect
{
    const float SecondsToFall = 24;

    /// <summary>For each fire, the share of hit points below which it burns.</summary>
    static readonly float[] hpLimitArr = [0.8f, 0.5f, 0.5f, 0.3f, 0, 0, 0];

    /// <summary>The material of all parts after the destruction.</summary>
    [Stored] public Material destroyMaterial;

    /// <summary>Objects that are removed on variants of the map.</summary>
    [Stored] public WorldObject?[] deleteObjects = [];

    /// <summary>The tether. Its origin is at its lower end.</summary>
    [Stored] public Transform? tether;

    /// <summary>The direction in which the tether falls, in degrees clockwise from north.</summary>
    [Stored] public float fallHeading = 270;

    MeshRenderer[] meshRenderers = [];
    SoundController[] audioSources = [];
    List<ParticleSystem>? damageEfxList;

    public void OnBuildUnit()
    {
        if (damageEfxList != null || Loader.ExplosionLoader("太空电梯损毁燃烧").OrNull() is not { } template) return;
        damageEfxList = [];
        audioSources = [.. WorldObject.GetComponentsInChildren<SoundController>(includeInactive: true)];
        var fires = Engine.Instantiate(template, template.Transform.Position, template.Transform.Rotation, Transform).Transform;
        for (var i = 0; i < fires.ChildCount; i++)
            if (fires.Child(i).GetComponent<ParticleSystem>().OrNull() is { } fire)
            {
                fire.Stop();
                damageEfxList.Add(fire);
            }

        foreach (var sound in audioSources) sound.Mute = true;
    }

    public void OnAttackUnit(float hpPercent)
    {
        for (var i = 0; i < hpLimitArr.Length; i++) Burn(i, hpPercent <= hpLimitArr[i]);
    }

    public void OnDestroyUnit()
    {
        if (HUDCameraManager.Exist) HUDCameraManager.Inst.Play("AirIntercept_SpaceElevatorExplosion", needFadeIn: true, needFadeOut: true, parent: null, scale: 1.8f);
        ExplosionManager.PlayOnce("SpaceElevatorExplosion", Transform);
        UnitsAudioHelper.PlayClip("PlayerPlane_exp", Transform.Position);
        foreach (var renderer in meshRenderers)
            for (var part = 0; part < renderer.SharedMaterials.Count; part++)
                renderer.SetMaterial(part, destroyMaterial);

        for (var i = 0; i < hpLimitArr.Length; i++) Burn(i, true);
        if (!tether.Exists()) return;
        var way = Vector3.Transform(Vector3.UnitX, Mathx.Euler(0, fallHeading, 0));
        tether.TweenRotation(Quaternion.CreateFromAxisAngle(way, 93 * Mathx.DegToRad) * tether.Rotation, SecondsToFall).SetEase(Ease.InQuad);
    }

    protected override void OnCreated()
    {
        if (BattleContext.TerrainName is TerrainName.Dubai1 or TerrainName.Dubai2)
            foreach (var part in deleteObjects)
                if (part.Exists())
                    Engine.DestroyNow(part);

        meshRenderers = [.. WorldObject.GetComponentsInChildren<MeshRenderer>(includeInactive: true)];
    }

    /// <summary>Starts or stops a fire. One that is in the right state already is left alone.</summary>
    void Burn(int number, bool isBurning)
    {
        if (number < audioSources.Length) audioSources[number].Mute = !isBurning;
        if (damageEfxList == null || number >= damageEfxList.Count || damageEfxList[number].IsPlaying == isBurning) return;
        if (isBurning) damageEfxList[number].Play();
        else damageEfxList[number].Stop();
    }
}
