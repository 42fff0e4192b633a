using Zarn.QX4;

namespace Zarn;

/// <summary>Base of views of planes. It adds missiles, flames and sound to the model, unless it has them already.</summary>
public abstract partial class PlaneHierarchyKeeper : UnitHierarchyKeeper
{
    List<WorldObject>? engineFlameObjList;

    public int CannonId { get; private set; }

    /// <summary>The id of the plane for which the model was equipped.</summary>
    public int PlaneId { get; protected set; }

    /// <summary>The component that knows the model's mount points.</summary>
    public PlanePrefabHierarchyKeeper? PrefabHierarchyKeeper { get; protected set; }

    /// <summary>The source of the engine's sound.</summary>
    [Stored] public AudioSource? FlyAudioSource;

    public SonicBoom? SonicBoom1 { get; private set; }

    public SonicBoom? SonicBoom2 { get; private set; }

    // Flashes at the muzzles.
    public Transform? GunFire { get; private set; }
    public Transform? GunFire2 { get; private set; }

    public Transform? Wheel { get; protected set; }

    public bool isCurrenPlayerPlane { get; private set; }

    public Transform?[]? LeftMissiles => PrefabHierarchyKeeper.OrNull()?.LeftMissiles;

    public Transform?[]? RightMissiles => PrefabHierarchyKeeper.OrNull()?.RightMissiles;

    public Transform? TL => PrefabHierarchyKeeper.OrNull()?.TL;

    public Transform? TR => PrefabHierarchyKeeper.OrNull()?.TR;

    public Transform? SP => PrefabHierarchyKeeper.OrNull()?.SP;

    public Transform? Flag => PrefabHierarchyKeeper.OrNull()?.Flag;

    public Transform? CannonGun => PrefabHierarchyKeeper.OrNull()?.CannonGun;

    public Transform? CannonGun2 => PrefabHierarchyKeeper.OrNull()?.CannonGun2;

    public override void BindReferences()
    {
        base.BindReferences();
        FlyAudioSource = GetComponent<AudioSource>();
    }

    public override void BuildUnit(Dictionary<byte, object?> unitData, bool revive)
    {
        PlayFlySound();
        base.BuildUnit(unitData, revive);
    }

    public override void DestroyUnit()
    {
        if (IsBuild)
        {
            StopFlySound();
            DestroyOrHideWorldObject();
        }
        else
        {
            RootObj.OrNull()?.SetActive(false);
        }

        base.DestroyUnit();
    }

    public override void ResetUnit()
    {
        base.ResetUnit();
        StopFlySound();
    }

    public void ShowWheel(bool isShown)
    {
        if (Wheel.Exists()) Wheel.WorldObject.SetActive(isShown);
    }

    /// <summary>Adds muzzle flashes to the cannon.</summary>
    public void AssemblyGunFire(int cannonId, int planeId)
    {
        if (cannonId == CannonId && planeId == PlaneId) return;
        CannonId = cannonId;
        var flash = Loader.GameEctPrefabLoader(GunFireCfgData.GetGunFire(cannonId));
        GunFire = Replace(GunFire, flash, CannonGun);
        GunFire2 = Replace(GunFire2, flash, CannonGun2);
    }

    public void SwithGunFire(bool enable)
    {
        if (GunFire.Exists()) GunFire.WorldObject.SetActive(enable);
        if (GunFire2.Exists()) GunFire2.WorldObject.SetActive(enable);
    }

    /// <summary>Shows or hides the engine flames, which are created on first use.</summary>
    public void DisplayEngineFlame(bool display, int planeId, bool isCurrentPlayerPlane)
    {
        if (BattleContext.GameMode != GameMode.NEXO_FREE_FLIGHT && PrefabHierarchyKeeper.Exists() && PrefabHierarchyKeeper.PlaneMaterialLoader.Exists())
            PrefabHierarchyKeeper.PlaneMaterialLoader.SetAIRenderer(display);

        isCurrenPlayerPlane = isCurrentPlayerPlane;
        if (display && engineFlameObjList == null)
        {
            engineFlameObjList = AppearanceControl.EquipEngineInBattlefield(planeId, Model!);
            if (isCurrentPlayerPlane)
                foreach (var flame in engineFlameObjList)
                    flame.GetComponent<IEngineFlame>().OrNull()?.SetPlaneOwner(true);

            display = BattleContext.GameMode != GameMode.CareerR; // there the plane begins with its engines off
        }

        foreach (var flame in engineFlameObjList ?? [])
            if (flame.Exists())
                flame.SetActive(display);
    }

    public void DisplayCurrentPlaneEngineFlame(bool display) => DisplayEngineFlame(display, PlaneId, isCurrenPlayerPlane);

    /// <summary>Hides the flames. New ones are created the next time.</summary>
    public void ClearPlaneEngineFlame()
    {
        DisplayCurrentPlaneEngineFlame(false);
        engineFlameObjList = null;
    }

    public void SetupSonicBoom(PlanePrefabHierarchyKeeper keeper)
    {
        SonicBoom1 = AppearanceControl.EquipSonicBoombEffect(keeper.SO.OrNull() ?? Root!);
        if (!keeper.SO2.Exists()) return;
        SonicBoom2 = AppearanceControl.EquipSonicBoombEffect(keeper.SO2);
        SonicBoom2.OrNull()?.SetSubsidiary(true);
    }

    public void MakeSonicBoomEffect()
    {
        SonicBoom1.OrNull()?.MakeEffect();
        SonicBoom2.OrNull()?.MakeEffect();
    }

    public void PlayFlySound()
    {
        if (!FlyAudioSource.Exists() || !ProfileAdapter.SoundOn) return;
        FlyAudioSource.Volume = ProfileAdapter.SoundVolume;
        FlyAudioSource.Play();
    }

    public void StopFlySound() => FlyAudioSource.OrNull()?.Stop();

    /// <summary>The entry clip in the unit's data for its camp; -1 for none.</summary>
    protected static int EntryClipOf(Dictionary<byte, object?> unitData) => unitData.SafeGet<int[]>(CloudMsgKey.BornAniIdx) is [var blue, var red, ..]
        ? unitData.GetEnum(CloudMsgKey.Camp, Camp.Null) == Camp.Blue ? blue : red
        : -1;

    /// <summary>Replaces the model with a new one, and keeps its missiles.</summary>
    protected WorldObject ReplaceModel(int planeId, WorldObject template, Transform parent)
    {
        DetachMissile();
        if (Model.Exists()) Engine.Destroy(Model.WorldObject);
        UnitId = planeId;
        var model = Engine.Instantiate(template, parent);
        model.Name = "Model";
        (model.Transform.LocalPosition, model.Transform.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
        return model;
    }

    /// <summary>Replaces a muzzle flash. The new one is off until the cannon fires.</summary>
    static Transform? Replace(Transform? old, WorldObject? template, Transform? mount)
    {
        if (!mount.Exists()) return old;
        if (old.Exists()) Engine.Destroy(old.WorldObject);
        if (!template.Exists()) return null;
        var flash = AppearanceControl.Equip(template, mount);
        flash.SetActive(false);
        return flash.Transform;
    }
}
