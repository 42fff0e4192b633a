using Zarn.QX4;

namespace Zarn;

/// <summary>Dresses the model of a plane with missiles, flames and sound. What it wears already stays as it is.</summary>
public abstract partial class PlaneHierarchyKeeper : UnitHierarchyKeeper
{
    List<WorldObject>? engineFlameObjList;

    public int CannonId { get; private set; }

    /// <summary>The plane that the model was dressed for.</summary>
    public int PlaneId { get; protected set; }

    /// <summary>Knows the places on the model.</summary>
    public PlanePrefabHierarchyKeeper? PrefabHierarchyKeeper { get; protected set; }

    /// <summary>The sound of flight.</summary>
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

    /// <summary>Puts the cannon's flashes at its muzzles.</summary>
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

    /// <summary>Shows the engines' flames, which are made when they are first shown.</summary>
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

    /// <summary>Hides the flames and makes new ones next time.</summary>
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

    /// <summary>The entry clip that the unit's data names for its camp; -1 for none.</summary>
    protected static int EntryClipOf(Dictionary<byte, object?> unitData) => unitData.SafeGet<int[]>(CloudMsgKey.BornAniIdx) is [var blue, var red, ..]
        ? unitData.GetEnum(CloudMsgKey.Camp, Camp.Null) == Camp.Blue ? blue : red
        : -1;

    /// <summary>Destroys the old model, keeping its missiles, and instantiates the new one.</summary>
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

    /// <summary>The new flash is off until the cannon fires.</summary>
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
