using System.Collections;

namespace Zarn;

/// <summary>The view of the planes that relieve the escort: a formation of armed planes that appear one after another.</summary>
public class ReliefPlanesKeeper : UnitHierarchyKeeper
{
    /// <summary>Seconds from one plane to the next, so that no frame has to build them all.</summary>
    const float CreateInterval = 0.1f;

    /// <summary>The ids of the relief planes, by the room's level.</summary>
    static readonly int[] planeIdArr = [106, 201, 301, 418];

    // Four and two of them hang below each plane.
    static readonly int[] weapons = [51, 35];

    int planeId;

    public override void BuildUnit(Dictionary<byte, object?> unitData, bool revive)
    {
        base.BuildUnit(unitData, revive);
        planeId = planeIdArr[Math.Clamp(BattleContext.RoomLevel, 0, planeIdArr.Length - 1)];
        StartRoutine(Create());
    }

    IEnumerator Create()
    {
        if (Loader.OtherPlanePrefabLoader(CfgDataAdapter.GetPlanePrefabName(planeId)).OrNull() is not { } template) yield break;
        var missiles = Array.ConvertAll(weapons, MissileTemplate);
        foreach (var place in CfgDataCollection.GetEscortAirbusCfgData().ReliefLocalPoints)
        {
            var plane = Engine.Instantiate(template, Transform);
            (plane.Transform.LocalPosition, plane.Transform.LocalEuler) = (place.Position, place.Angle);
            var keeper = plane.GetComponent<PlanePrefabHierarchyKeeper>()!;
            keeper.SetUp(planeId, 0, "", inHangar: false, highQualityTexture: true, showPilot: false, combineMesh: true);
            (keeper.Wheel.OrNull()?.WorldObject).OrNull()?.SetActive(false);
            keeper.SetMissile(weapons[0], Copies(missiles[0], 4));
            keeper.SetMissile(weapons[1], Copies(missiles[1], 2));
            yield return new WaitSeconds(CreateInterval);
        }
    }

    WorldObject? MissileTemplate(int weaponId) =>
        Loader.MissilePrefabLoader(CfgDataAdapter.GetMissilePrefabPathWithPlaneName(planeId, CfgDataAdapter.GetWeaponId2Name(weaponId) ?? ""));

    WorldObject?[] Copies(WorldObject? template, int count)
    {
        var copies = new WorldObject?[count];
        if (template.Exists())
            for (var i = 0; i < count; i++)
                copies[i] = Engine.Instantiate(template, Transform);

        return copies;
    }
}
