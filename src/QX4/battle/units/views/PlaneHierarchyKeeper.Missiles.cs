using Zarn.QX4;

namespace Zarn;

public abstract partial class PlaneHierarchyKeeper
{
    const int GroundPair = 2; // 0 and 1 are missiles against planes

    // The models on each side, one of each pair.
    public readonly WorldObject?[] LeftMissileModes = new WorldObject?[3];
    public readonly WorldObject?[] RightMissileModes = new WorldObject?[3];

    public int MissileAirId { get; private set; }

    public int MissileGrId { get; private set; }

    /// <summary>Creates a missile's model without attaching it. Its name identifies the missile.</summary>
    public static WorldObject CreatMissileMode(string missileName, WorldObject missilePrefab)
    {
        var model = Engine.Instantiate(missilePrefab);
        model.Name = missileName;
        return model;
    }

    /// <summary>Attaches the air missiles below the wings.</summary>
    /// <param name="countOnce">The number of missiles in a salvo. More than one needs two pairs, which planes in campaigns always have.</param>
    public void AssemblyMissile(int missileId, int planeId, int countOnce, bool isAI)
    {
        var needsTwoPairs = GameModeHelper.IsCampaignMode(BattleContext.GameMode) || countOnce > 1;
        if (missileId != MissileAirId || planeId != PlaneId)
        {
            MissileAirId = missileId;
            var name = CfgDataAdapter.GetWeaponId2Name(missileId) ?? "";
            DropOtherModels(0, name);
            DropOtherModels(1, needsTwoPairs ? name : "");
            MakePair(0, name);
            if (needsTwoPairs) MakePair(1, name);
        }

        if (!PrefabHierarchyKeeper.Exists()) return;
        PrefabHierarchyKeeper.SetMissile(missileId, needsTwoPairs
            ? [LeftMissileModes[0], LeftMissileModes[1], RightMissileModes[0], RightMissileModes[1]]
            : [LeftMissileModes[0], RightMissileModes[0]]);
    }

    /// <summary>Attaches the ground missiles below the wings. Drones have none.</summary>
    public void AssemblyMissileGr(int missileGrId, int planeId, bool isAI)
    {
        if (UnitManager.Exists() && UnitManager.IsDrone()) return;
        if (missileGrId != MissileGrId || planeId != PlaneId)
        {
            MissileGrId = missileGrId;
            var name = missileGrId > 0 ? CfgDataAdapter.GetWeaponId2Name(missileGrId) ?? "" : "";
            DropOtherModels(GroundPair, name);
            if (missileGrId > 0) MakePair(GroundPair, name);
        }

        if (missileGrId > 0 && PrefabHierarchyKeeper.Exists())
            PrefabHierarchyKeeper.SetMissile(missileGrId, [LeftMissileModes[GroundPair], RightMissileModes[GroundPair]]);
    }

    /// <summary>Detaches the missiles from a model before it is destroyed.</summary>
    public void DetachMissile()
    {
        foreach (var pylon in (LeftMissiles ?? []).Concat(RightMissiles ?? []))
            while (pylon.Exists() && pylon.ChildCount > 0)
                pylon.Child(0).SetParent(null);
    }

    /// <summary>Hides a launched missile, or shows the next one.</summary>
    public void SetMissileModeVisible(bool visible, int index, bool isLeft)
    {
        var pylon = (isLeft ? LeftMissiles : RightMissiles) is { } pylons && index < pylons.Length ? pylons[index] : null;
        if (pylon.Exists() && pylon.WorldObject.ActiveInScene != visible) pylon.WorldObject.SetActive(visible);
    }

    /// <summary>Destroys missiles that have no pylon and therefore no parent.</summary>
    protected override void OnDestroyed()
    {
        foreach (var model in LeftMissileModes.Concat(RightMissileModes)) Engine.Destroy(model);
    }

    void DropOtherModels(int pair, string name)
    {
        foreach (var side in (WorldObject?[][])[LeftMissileModes, RightMissileModes])
        {
            if (!side[pair].Exists() || side[pair]!.Name == name) continue;
            Engine.Destroy(side[pair]);
            side[pair] = null;
        }
    }

    void MakePair(int pair, string name)
    {
        if (LeftMissileModes[pair].Exists()) return;
        var template = Loader.MissilePrefabLoader(CfgDataAdapter.GetMissilePrefabPathWithPlaneName(UnitId, name));
        if (!template.Exists()) return;
        LeftMissileModes[pair] = CreatMissileMode(name, template);
        RightMissileModes[pair] = CreatMissileMode(name, template);
    }
}
