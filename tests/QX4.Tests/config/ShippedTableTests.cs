/*
 * Loads the real config tables and checks them against each other and against the packaged assets.
 * No test data is made here, so a failure usually points at an edited table or a missing asset.
 * Most tests take an id from one table, such as a plane, pilot or badge, and follow it through the
 * others. Two of them instead run through a grid of battle situations to show that the AI tables
 * leave no gap.
 */
using Zarn;

namespace QX4.Tests;

/// <summary>What the shipped tables say must fit together, and to the files they name.</summary>
public class ShippedTableTests
{
    public ShippedTableTests() => Engine.Reset();

    [Fact]
    public void EveryTableReadsItsFilesWithoutAComplaint()
    {
        // Each key must match exactly one packaged file, ignoring case; none or two both fail.
        // Check runs first because Mistakes is read from the file afterwards.
        Assert.All(CfgDataCheck.Keys, key =>
        {
            var file = Assert.Single(Assets.Package.Files, file => file.Key.Equals(key, StringComparison.OrdinalIgnoreCase));
            CfgDataCheck.Check(file);
            Assert.Empty(file.Mistakes);
        });
    }

    [Fact]
    public void EveryPlaneHasAModelAndCoats()
    {
        var looks = CfgDataCollection.GetPlaneMiscCfgData();
        foreach (var plane in CfgDataCollection.GetPlaneEtcInfoCfgData().GetPlaneList())
        {
            Assert.True(Assets.Has($"plane_prefab_{looks.GetPlanePrefabName(plane)}"));
            // A coat id is plane * 100 + coat, so plane 205 needs materials for 20500, 20501 and
            // 20502.
            Assert.All([0, 1, 2], coat => Assert.True(Assets.Has($"plane_material_sd_{looks.GetPlaneMaterialName(plane * 100 + coat)}")));
            Assert.NotEmpty(CfgDataCollection.GetPlanePilotCfgData().GetEngineRoomPrefab(plane));
        }
    }

    [Fact]
    public void AiPilotsFlyAndFireWhatThereIs()
    {
        var pilots = new AIPlaneAttrCfgData();
        // This table is read directly from its file instead of through CfgDataCollection, so the
        // test owns its copy.
        pilots.LoadConfig(ConfigDataHelper.ReadFileContent(pilots.ConfigFileName));
        var planes = CfgDataCollection.GetPlaneEtcInfoCfgData().GetPlaneList();
        var weapons = CfgDataCollection.GetWeaponAttrCfgData();
        foreach (var (id, pilot) in pilots.DataDic)
        {
            Assert.Contains(pilot.GetPlaneId(), planes);
            // Integer division undoes the coat id: 20502 / 100 = 205. A pilot must wear a coat of
            // the plane it flies.
            if (!AICfg.IsDrone(id)) Assert.Equal(pilot.GetPlaneId(), pilot.CoatID / 100); // drones have a model of their own
            // The four weapon slots are compared in order, so a missile id in the cannon slot
            // fails even though the weapon exists. An unknown id fails at the lookup.
            Assert.Equal([WeaponType.Cannon, WeaponType.Missile, WeaponType.MissileGr, WeaponType.Decoy],
                new[] { pilot.CannonID, pilot.MissileID, pilot.MissileGrID, pilot.DecoyID }.Select(weapon => weapons.GetWeaponAttr(weapon)!.WType));
            // Campaign wingmen have the id 26000 + plane, so 26101 must fly plane 101.
            if (pilots.IsCampaignWingPlane(id)) Assert.Equal(id - 26000, pilot.GetPlaneId());
        }
    }

    /// <summary>Where nothing fits, an AI plane wanders about as if it had lost its mind.</summary>
    [Theory]
    [InlineData(UnitType.Plane)]
    [InlineData(UnitType.Tank)]
    public void AnAiPlaneAlwaysFindsSomethingToDo(UnitType target)
    {
        var states = CfgDataCollection.GetAiPlaneStateArgCfgData();
        var conditions = CfgDataCollection.GetAiPlaneStateCondCfgData().DataList;
        // Goes through 10 levels, 7 distances and 8 * 8 areas, 4480 situations for each target
        // type. A row fits when the distance lies in its range, ends included, with a maxDis of -1
        // for no upper end, and a missing area list accepts any area. It counts only if the
        // state's chance at this level, found at index level - 1, times its scale for the target
        // is above 0; a fitting row with chance 0 does not help.
        for (var level = 1; level <= 10; level++)
            foreach (var distance in new[] { 0, 200, 899, 1500, 2400, 4000, 9000 })
                for (var seen = 1; seen <= 8; seen++)
                    for (var own = 1; own <= 8; own++)
                        Assert.Contains(conditions, row =>
                            row.target == 1 && distance >= row.minDis && (row.maxDis == -1 || distance <= row.maxDis)
                            && row.areaA2T?.Contains(seen) != false && row.areaT2A?.Contains(own) != false
                            && states.DataMap[row.stateType].lvProb[level - 1] * states.GetEnemyUnitTypeProbScale(row.stateType, target) > 0);
    }

    [Fact]
    public void TheOlderAiHasAManoeuvreForEveryDistance()
    {
        var moves = CfgDataCollection.GetAIMoveStateParamCfgData();
        using var log = new LogCapture();
        // GetParam takes the squared distance. The values stand on both sides of 900 and 2500, and
        // 1e20 squared overflows a float to infinity, so the farthest row must accept even that.
        for (var level = 1; level <= 20; level++)
            foreach (var distance in new[] { 0f, 899, 901, 2499, 2501, 1e20f })
                foreach (var height in new[] { 10, 5000 })
                    Assert.NotNull(moves.GetParam(level, distance * distance, 3, height));

        // A lookup that returns something but logs on the way also fails the test.
        Assert.Empty(log.Lines);
    }

    [Fact]
    public void PilotsHaveSkillsCoatsAndAPlaceAmongRecruits()
    {
        var pilots = CfgDataCollection.GetPilotCfgData();
        var skills = CfgDataCollection.GetPilotSkillCfgData();
        foreach (var pilot in pilots.DataDic.Values)
        {
            // For coats and grade limits 0 is the answer that means a missing entry, hence the
            // comparisons with 0 rather than null.
            Assert.True(skills.IsValidPilotSkillId(pilot.ExclusiveSkill));
            Assert.NotEqual(0, CfgDataCollection.GetPilotCoatCfgData().GetDefaultCoatId(pilot.Id));
            Assert.NotEqual(0, CfgDataCollection.GetPilotMiscCfgData().GetGradeLimit(pilot.Quality));
        }

        // The keys are compared as sequences, so both tables must list the same pilots in the same
        // order.
        Assert.Equal(pilots.DataDic.Keys, CfgDataCollection.GetPilotRecruitCfgData().DataDic.Keys);
    }

    [Fact]
    public void EveryBadgeHasAnEffect()
    {
        var badges = CfgDataCollection.GetBadgeCfgData();
        // GetAttrDict is handed the badge table as well, because it takes both to find the
        // attributes of a badge. Null fails here just as an empty result does.
        Assert.All(badges.GetAllBadge(), badge => Assert.NotEmpty(CfgDataCollection.GetBadgeAttrCfgData().GetAttrDict(badge.id, badges)!));
    }
}
