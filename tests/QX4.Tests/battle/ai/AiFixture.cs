using Zarn;
using Zarn.QX4;

namespace QX4.Tests.Battle;

/// <summary>AI planes with the shipped tables, in an empty sky.</summary>
public abstract class AiFixture : UnitFixture
{
    protected const int Ace = 20012;
    protected static readonly Vector3 Start = new(0, 2000, 0);

    int lastHashCode = 100;

    protected AiFixture()
    {
        AICfg.ReloadTerrain(TerrainName.HD);
        GenericPoolManager<BulletMove>.Inst.Init(Loader.BulletLoader()!, 0);
        GenericPoolManager<MissileTrace>.Inst.Init(Loader.MissileTraceLoader()!, 0);
        GenericPoolManager<MissileChunk>.Inst.Init(Loader.MissileChunkLoader()!, 0);
        GenericPoolManager<DecoyOne>.Inst.Init(Loader.DecoyOneLoader()!, 0);
        Engine.Step();
    }

    /// <summary>A red plane heading along z, at 200 m/s with a turn rate of 40.</summary>
    protected AIPlaneEntity Pilot(Vector3? position = null, Camp camp = Camp.Red, float heading = 0, int aiId = Ace, int leader = 0)
    {
        var data = PlaneData(++lastHashCode, driver: UnitManType.Npc);
        data[CloudMsgKey.Camp] = camp;
        data[CloudMsgKey.AIId] = aiId;
        data[CloudMsgKey.ParentHashCode] = leader;
        data[CloudMsgKey.CannonProperty] = new CannonProperty { Id = 21, HotTime = 3 };
        data[CloudMsgKey.MissileProperty] = new MissileProperty { Id = 1, MaxRotateAngle = 60, Speed = 420 };
        var plane = Engine.Instantiate(Loader.PrefabLoader("unit_prefab_NpcPlane")!, position ?? Start, Mathx.Euler(0, heading, 0));
        var unit = plane.GetComponent<UnitManager>()!;
        unit.BuildUnit(data);
        return unit.GetAIPlaneEntity()!;
    }

    /// <summary>A plane that hangs still in the air.</summary>
    protected UnitManager Dummy(Vector3 offset, Camp camp = Camp.Blue) => Freeze(Pilot(Start + offset, camp)).Unit;

    /// <summary>Stops the plane's control, so that the test decides which of its states run.</summary>
    protected static AIPlaneEntity Freeze(AIPlaneEntity brain)
    {
        brain.PlaneAction.AiKeeper!.ForbiddenAttackPlayer = true;
        return brain;
    }

    protected static void Repeat(float seconds, Action frame)
    {
        for (var i = 0; i < seconds * 60; i++)
        {
            Engine.Step();
            frame();
        }
    }

    /// <summary>Whether the condition comes true in time.</summary>
    protected static bool Within(float seconds, Func<bool> condition)
    {
        for (var i = 0; i < seconds * 60 && !condition(); i++) Engine.Step();
        return condition();
    }
}
