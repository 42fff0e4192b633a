using Zarn.QX4;

namespace Zarn;

/// <summary>
/// The view of a building. Its model is the template for its type, or else the building with its id in the scene. The latter also shows the damage of
/// a unit with its own model.
/// </summary>
public class NpcBuildingHierarchyKeeper : UnitHierarchyKeeper
{
    /// <summary>Each type is also a number in the scripts' table, and a template.</summary>
    static readonly string[] buildingTypes = ["Building_Tower", "Building_Radar", "Building_Chimney"];

    IBuildingEffect? buildingEffect;
    WorldObject? model;
    TargetRange? targetRange;

    bool IsSpaceElevator => UnitManager.Exists() && UnitManager.IsSpaceElevator();

    public override void BuildUnit(Dictionary<byte, object?> unitData, bool revive)
    {
        var facilityId = unitData.GetInt(CloudMsgKey.UnitFlag);
        var facility = FindFacility(facilityId);
        if (!model.Exists() && UnitManager.OrNull() is not { HasParent: true })
        {
            model = MakeModel(facilityId, facility);
            targetRange = model.OrNull()?.GetComponent<TargetRange>();
        }

        if (!buildingEffect.Exists() && facility.Exists())
            buildingEffect = facility.GetComponent<IBuildingEffect>().OrNull() ?? (IsSpaceElevator ? null : facility.AddComponent<BDB_BuildingEffect>());
        buildingEffect.OrNull()?.OnBuildUnit();
        base.BuildUnit(unitData, revive);
    }

    public override void DestroyUnit()
    {
        if (IsBuild)
        {
            if (IsSpaceElevator) model.OrNull()?.Transform.SetParent(null); // it stays when the unit's object goes
            buildingEffect.OrNull()?.OnDestroyUnit();
            DestroyOrHideWorldObject();
        }
        else
        {
            RootObj.OrNull()?.SetActive(false);
            FindFacility(UnitManager.OrNull()?.UnitFlag ?? 0).OrNull()?.SetActive(false); // destroyed before this client came
        }

        base.DestroyUnit();
    }

    public override void UpdateUnitData(Dictionary<byte, object?> unitData)
    {
        base.UpdateUnitData(unitData);
        if ((UnitManager.OrNull()?.Action).OrNull() is { UnitProperty: not null } action) buildingEffect.OrNull()?.OnAttackUnit(action.HP / action.OriginalHp);
    }

    public override Vector3 GetTargetPositionOffset() => targetRange.OrNull()?.GetPositionOffset() ?? base.GetTargetPositionOffset();

    /// <summary>Takes over a part of its parent's model, and moves it from now on.</summary>
    public void BindBuilding(Transform building)
    {
        Transform.SetParent(building.Parent);
        (Transform.LocalPosition, Transform.LocalEuler) = (building.LocalPosition, building.LocalEuler);
        building.SetParent(Transform);
    }

    WorldObject? MakeModel(int facilityId, WorldObject? facility)
    {
        if (TemplateFor(facilityId).OrNull() is { } template)
        {
            var model = Engine.Instantiate(template, Transform);
            (model.Transform.LocalPosition, model.Transform.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
            return model;
        }

        facility.OrNull()?.Transform.SetParent(Transform);
        return facility;
    }

    static WorldObject? FindFacility(int id) => FacilityRefMgr.Exist ? FacilityRefMgr.Inst.FindFacility(id)?.obj : null;

    static WorldObject? TemplateFor(int facilityId)
    {
        if (CfgdataProxy.BaseGuardBattleUnitCfgData is not { } types) return null;
        var type = CfgDataAdapter.GetBaseGuardBattleBuildingType(BattleContext.TerrainName, facilityId);
        var name = Array.Find(buildingTypes, name => types.Get<int?>(name) == type);
        return name == null ? null : Loader.GameEctPrefabLoader(name);
    }
}
