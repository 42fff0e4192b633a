using Zarn.QX4;

namespace Zarn;

/// <summary>
/// The root component of every plane model. It finds mount points by the names of nodes, applies the paint and attaches missiles. Hangar and battle
/// use the same models.
/// </summary>
public abstract partial class PlanePrefabHierarchyKeeper : SceneBehaviour
{
    static readonly string[] engineMounts = ["EL", "ER", "EL2", "ER2", "EM", "EM2", "ELS", "ERS"];

    List<Transform> badgeTransList = [];

    // Pylons: 0 and 1 carry missiles against planes, 2 those against ground targets. Not every plane has all.
    [Stored] public Transform?[] LeftMissiles = new Transform?[3];
    [Stored] public Transform?[] RightMissiles = new Transform?[3];

    // Tips of the wings, which draw trails.
    [Stored] public Transform? TL;
    [Stored] public Transform? TR;

    [Stored] public Transform? Wheel;

    // Where the sonic boom shows.
    [Stored] public Transform? SO;
    [Stored] public Transform? SO2;

    // Air over the wings.
    [Stored] public Transform? WAL;
    [Stored] public Transform? WAR;

    /// <summary>The origin of coloured smoke.</summary>
    [Stored] public Transform? SP;

    /// <summary>The mount point of a captured flag.</summary>
    [Stored] public Transform? Flag;
    [Stored] public List<Transform> EngineFlames = [];
    [Stored] public PlaneMaterialLoader? PlaneMaterialLoader;

    // Muzzles.
    [Stored] public Transform? CannonGun;
    [Stored] public Transform? CannonGun2;

    /// <summary>The cockpit's interior, for planes that have one.</summary>
    public EngineRoomDisplayCtrl? EngineRoomDisplayCtrl { get; private set; }

    public bool HasEngineRoom => EngineRoomDisplayCtrl.Exists();

    /// <summary>Finds the mount points by name. Required parts that the model lacks are added.</summary>
    public virtual void BindReferences()
    {
        TL = Child("TL");
        TR = Child("TR");
        SP = Child("SP");
        Flag = ChildOrNew("Flag");
        WAL = ChildOrNew("WAL");
        WAR = ChildOrNew("WAR");
        SO = ChildOrNew("SO");
        SO2 = Child("SO2");
        if (!TL.Exists() || !TR.Exists())
        {
            Complain("拉烟点有问题");
            return;
        }

        foreach (var tip in (Transform[])[TL, TR]) (tip.LocalScale, tip.LocalRotation) = (Vector3.One, Quaternion.Identity);
        for (var i = 0; i < LeftMissiles.Length; i++)
        {
            (LeftMissiles[i], RightMissiles[i]) = (Pylon("ML", i), Pylon("MR", i));
            if (i > 0 || (LeftMissiles[i].Exists() && RightMissiles[i].Exists())) continue;
            Complain("导弹位置有问题");
            return;
        }

        EngineFlames = [.. engineMounts.Select(Child).OfType<Transform>()];
        PlaneMaterialLoader = WorldObject.GetComponentInChildren<PlaneMaterialLoader>(includeInactive: true).OrNull()
            ?? (Child("Skin").OrNull() ?? Transform).WorldObject.AddComponent<PlaneMaterialLoader>();
        var simpler = GetComponent<FarModel>().OrNull()?.Model;
        if (PlaneMaterialLoader.Lod1Path == "" && simpler.Exists()) PlaneMaterialLoader.Lod1Path = simpler.Name;
    }

    /// <summary>Applies the coat, badges, canopy and pilot.</summary>
    /// <param name="coatId">0 takes the coat that the plane comes with. So does the coat of another plane.</param>
    /// <param name="combineMesh">True makes one mesh of the body. The rudders then no longer move.</param>
    public void SetUp(int planeId, int coatId, string? badgeInfo, bool inHangar, bool highQualityTexture, bool showPilot, bool combineMesh)
    {
        if (planeId == 0) return;
        if (coatId != 0 && !CfgDataAdapter.CoatCfgDataIsSuitCoat(planeId, coatId))
        {
            Log.Error($"PaneId:{planeId} 和 CoatId:{coatId} 不对应", this);
            coatId = 0;
        }

        if (coatId == 0) coatId = CfgDataAdapter.GetDefaultCoat(planeId);
        if (!PlaneMaterialLoader.Exists()) return;
        var material = CfgDataAdapter.GetPlaneMaterialName(coatId != 0 ? coatId : planeId * 100);
        PlaneMaterialLoader.Load(material, badgeInfo, highQualityTexture, inHangar, showPilot, combineMesh);
        PlaneMaterialLoader.LoadGlass(material + "_Glass", inHangar);
    }

    public void SetUp_ByLua(int planeId, int coatId, string? badgeInfo, bool inHangar, bool highQualityTexture, bool showPilot, bool combineMesh) =>
        SetUp(planeId, coatId, badgeInfo, inHangar, highQualityTexture, showPilot, combineMesh);

    /// <summary>Attaches missiles to the matching pylons. Missiles without a pylon are hidden.</summary>
    /// <param name="missiles">One or two missiles for each side, first those of the left side.</param>
    public void SetMissile(int weaponId, params WorldObject?[] missiles)
    {
        var hasTwoPairs = missiles.Length == 4;
        var (first, second) = PylonsFor((WeaponType)CfgDataAdapter.GetWeaponTypeValue(weaponId), hasTwoPairs);
        if (first < 0 || !LeftMissiles[first].Exists() || !RightMissiles[first].Exists())
        {
            foreach (var missile in missiles) missile.OrNull()?.SetActive(false);
            return;
        }

        if (!hasTwoPairs)
        {
            Hang(missiles[0], LeftMissiles[first]);
            Hang(missiles[1], RightMissiles[first]);
        }
        else if (LeftMissiles[second].Exists() && RightMissiles[second].Exists())
        {
            Hang(missiles[0], LeftMissiles[first]);
            Hang(missiles[1], LeftMissiles[second]);
            Hang(missiles[2], RightMissiles[first]);
            Hang(missiles[3], RightMissiles[second]);
        }
        else
        {
            Hang(missiles[0], LeftMissiles[first]);
            Hang(missiles[2], RightMissiles[first]);
            missiles[1].OrNull()?.SetActive(false);
            missiles[3].OrNull()?.SetActive(false);
        }
    }

    /// <summary>Creates the cockpit's interior.</summary>
    public void LoadEngineRoom(int planeId)
    {
        EngineRoomDisplayCtrl = null;
        var planes = CfgDataCollection.GetPlanePilotCfgData();
        var name = planes.GetEngineRoomPrefab(planeId);
        if (name == "" || !Assets.Has("game_etc_" + name)) return;

        var room = Engine.Instantiate(Loader.GameEctPrefabLoader(name)!, Transform);
        planes.GetEngineRoomPosAndScale(planeId, out var position, out var scale);
        room.Transform.LocalPosition = position;
        room.Transform.LocalRotation = Quaternion.Identity;
        room.Transform.LocalScale = scale;
        EngineRoomDisplayCtrl = room.GetComponent<EngineRoomDisplayCtrl>();
        EngineRoomDisplayCtrl.OrNull()?.Init(PlaneMaterialLoader, planeId);
    }

    public void ShowEngineRoom(bool show)
    {
        if (!EngineRoomDisplayCtrl.Exists()) return;
        if (show)
            EngineRoomDisplayCtrl.Show();
        else
            EngineRoomDisplayCtrl.Hide();
    }

    /// <summary>The badge slots.</summary>
    public List<Transform> GetBadgeTransList()
    {
        if (badgeTransList.Count == 0 && PlaneMaterialLoader.Exists())
            badgeTransList = [.. PlaneMaterialLoader.BadgeRenderers.Where(badge => badge.Exists()).Select(badge => badge.Transform)];

        return badgeTransList;
    }

    /// <summary>A badge slot from the last result of <see cref="GetBadgeTransList"/>.</summary>
    /// <param name="slot">The slot's number, which is part of its object's name.</param>
    public Transform? GetBadgeTran(int slot) =>
        badgeTransList.Find(badge => badge.Name.Split('_') is [_, var number, ..] && int.TryParse(number, out var found) && found == slot);

    [PublicApi]
    public void SetBadge(string? badgeInfo) => PlaneMaterialLoader.OrNull()?.LoadBadge(badgeInfo);

    /// <summary>Applies the coat with the model's name. Only used by tools.</summary>
    [PublicApi]
    public void LoadMaterial() => PlaneMaterialLoader.OrNull()?.Load(Name, null, true, true, true, false);

    protected override void OnValidate() => BindReferences();

    protected Transform? Child(string name) => Transform.Find(name);

    protected void Complain(string problem) => Log.Error($"{Name} {problem}", this);

    /// <summary>The pylons of the first and the second pair; below 0 where the weapon has no place.</summary>
    static (int First, int Second) PylonsFor(WeaponType weapon, bool hasTwoPairs) => weapon switch
    {
        WeaponType.Campaign => (0, 1),
        WeaponType.Missile => hasTwoPairs ? (0, 1) : (1, 1),
        _ => CanCarryGroundMissiles() ? (2, 2) : (-1, -1),
    };

    static bool CanCarryGroundMissiles() =>
        GameFuncMgr.IsMissileGrUnlocked
        && (Scenes.Active.Name is "Level2" or "JCPD" || GameModeHelper.MissileGrEnableMode(BattleContext.GameMode));

    Transform ChildOrNew(string name) => Child(name).OrNull() ?? new WorldObject(name, Transform).Transform;

    Transform? Pylon(string side, int index)
    {
        var pylon = Child($"{side}{index}");
        if (pylon.Exists()) (pylon.LocalRotation, pylon.LocalScale) = (Quaternion.Identity, new Vector3(PylonScales.Of(Name, index)));
        return pylon;
    }

    void Hang(WorldObject? missile, Transform? pylon)
    {
        if (!missile.Exists()) return;
        missile.SetActive(true);
        var place = missile.Transform;
        place.SetParent(pylon, keepWorld: false);
        (place.LocalPosition, place.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
        place.LocalScale = new Vector3(1 / Transform.LocalScale.X); // as large on a scaled model
    }
}
