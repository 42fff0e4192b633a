using Nexo;
using Zarn;
using Zarn.QX4;

namespace QX4.Tests.Battle;

/// <summary>The flying carrier with its weapons, engines and core, built from what the room sends.</summary>
public sealed class DroneCarrierTests
{
    static readonly Vector3 place = new(-3000, 1500, 0);
    static readonly Vector3 elevator = new(-500, 0, 4000);

    readonly FiringRange range = new();
    readonly BattlefieldMgr battlefield;

    public DroneCarrierTests()
    {
        LunoEnvManager.Inst.Env.Run("""
            require('battle.WorldObjectCreator')
            BattlefieldTaskCache.UpdateUnitData = function() end
            BattleUIAgent = { ShowFullScreenDamageEffect = function() Flashes = (Flashes or 0) + 1 end }
            """);
        GenericPoolManager<Laser>.Inst.Init(Loader.LaserLoader()!);
        GenericPoolManager<RailGunProjectile>.Inst.Init(Loader.RailGunProjectileLoader()!);
        new WorldObject().AddComponent<NexoSettings>();
        battlefield = new WorldObject().AddComponent<BattlefieldMgr>();
        (GameRoomMgr.Inst.GameStarted, GameRoomMgr.Inst.FinishLoadBattlefield) = (true, true);
        BattleContext.GameMode = GameRoomMgr.Inst.GameMode = GameMode.NEXO_AirIntercept;
        battlefield.UnitJoinedBattlefield(CarrierUnits.All(new Coord(place, new Vector3(0, 90, 0)), elevator));
        range.Step();
    }

    DroneCarrierHierarchyKeeper Carrier => (DroneCarrierHierarchyKeeper)KeeperOf(CarrierUnits.Carrier);

    [Fact]
    public void ItsUnitsTakeTheirPlacesInTheModel()
    {
        Assert.Equal(20, BattleContext.GetAllUnits().Count);
        foreach (var (hashCode, node) in new[]
                 {
                     (CarrierUnits.Cannon + 2, "Cannon2"), (CarrierUnits.Launcher + 1, "Missile1"), (CarrierUnits.Laser, "Laser0"),
                     (CarrierUnits.RailGun, "RailGun"), (CarrierUnits.Engine + 5, "Engine5"), (CarrierUnits.Core, "Core"),
                 })
        {
            var keeper = KeeperOf(hashCode);
            Assert.True(keeper.Transform.IsChildOf(Carrier.Transform));
            Assert.InRange(Vector3.Distance(keeper.GetPosition(), TransformHelper.FindChild(Carrier.Model!, node)!.Position), 0, 12);
            Assert.Equal(TargetType.Air, keeper.MissileTarget!.targetType);
        }
    }

    UnitHierarchyKeeper KeeperOf(int hashCode) => battlefield.GetUnit(hashCode)!.Bridge!.Keeper;
}
