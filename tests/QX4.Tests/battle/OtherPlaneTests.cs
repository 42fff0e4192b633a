/*
 * Watches planes that the player does not fly: their missiles on the pylons, their smoke and their
 * landing gear. FiringRange sets up the scene, adds planes and advances time. Each test changes
 * one thing through the plane or its UnitManager, lets time pass and reads the result from the
 * models. Pylons turns the first missile model of either side into a pair of flags.
 */
using Zarn;
using Zarn.QX4;

namespace QX4.Tests.Battle;

/// <summary>What one sees of AI planes and of other players' planes.</summary>
public class OtherPlaneTests
{
    readonly FiringRange range = new();

    [Fact]
    public void MissilesLeaveLeftAndRightInTurnAndThePylonsRefill()
    {
        var plane = range.AddPlane(default);
        var keeper = plane.AiKeeper!;
        // Without data the plane picks the side itself, beginning on the left.
        plane.MissileFire(null);
        range.StepFor(0.6f);
        Assert.Equal((false, true), Pylons(keeper));

        plane.MissileFire(null);
        range.StepFor(0.6f);
        // 1.2 s after its launch the left pylon is full again, while the right one is still empty
        // 0.6 s after its own.
        Assert.Equal((true, false), Pylons(keeper));
        range.StepFor(0.6f);
        Assert.Equal((true, true), Pylons(keeper));
    }

    [Fact]
    public void AReplayedMissileLeavesFromItsPylon()
    {
        var plane = range.AddPlane(default);
        plane.UnitManager.MissileFire(new() { [CloudMsgKey.FireId] = 4, [CloudMsgKey.WeaponId] = 1, [CloudMsgKey.IsLeftMissile] = false });
        // With data the side is taken from the message, so the first missile may leave on the
        // right. It has to start at the second right mount, within a centimetre.
        Assert.InRange(Vector3.Distance(plane.AiKeeper!.RightMissiles![1]!.Position, Assert.Single(FiringRange.Missiles).Transform.Position), 0, 0.01f);
        Assert.Equal((true, false), Pylons(plane.AiKeeper));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(4)] // a boss
    public void ABadlyDamagedPlaneSmokesUntilItIsHealedOrGone(float hpScale)
    {
        var smokes = GenericPoolManager<PlaneSmokeControl>.Inst;
        smokes.Init(Loader.PlaneSmokeLoader()!);
        var plane = range.AddPlane(default);
        plane.SetHpScale(hpScale);
        // The limit lies between 0.31 and 0.29 of the original health. Healing to 0.5 stops the
        // smoke, and a new drop has to start it again.
        foreach (var (share, count) in ((float, int)[])[(0.31f, 0), (0.29f, 1), (0.5f, 0), (0.1f, 1)])
        {
            // The health is a share of the scaled original, so the same rows hold for a boss with
            // four times as much.
            plane.UnitManager.UpdateUnitData(new() { [CloudMsgKey.HP] = share * plane.OriginalHp });
            range.StepFor(0.1f);
            Assert.Equal(count, WorldObject.FindComponents<PlaneSmokeControl>().Count(smoke => smoke.Puffs.Emits));
        }

        plane.UnitManager.DestroyUnit();
        range.StepFor(8); // until the smoke has dissolved
        Assert.Equal(0, smokes.ActiveCount);
    }

    [Fact]
    public void InAFreeFlightRoomAPlaneLowersItsGearNearTheRunway()
    {
        var land = CfgDataCollection.GetPlanePilotCfgData().GetAutoLandPointList(TerrainName.HD)![0];
        (BattleContext.GameMode, BattleContext.TerrainName) = (GameMode.NEXO_FREE_FLIGHT, TerrainName.HD);
        var keeper = range.AddPlane(default, speed: 0).AiKeeper!;
        // High up the gear is in, 50 above the landing point it is out, and the way back is tested
        // too. Four seconds are enough for the movement to finish, so the scale is read at rest.
        foreach (var (height, isOut) in ((float, bool)[])[(900, false), (50, true), (900, false)])
        {
            keeper.Root!.Position = land + Vector3.UnitY * height;
            range.StepFor(4);
            Assert.Equal((isOut, isOut), (keeper.Wheel!.WorldObject.ActiveSelf, keeper.Wheel.LocalScale.Y > 0.99f));
        }
    }

    /// <summary>
    /// False means that the missile has left and its pylon has not been refilled.
    /// </summary>
    static (bool Left, bool Right) Pylons(PlaneHierarchyKeeper keeper) =>
        (keeper.LeftMissileModes[0]!.ActiveInScene, keeper.RightMissileModes[0]!.ActiveInScene);
}
