using System.Collections;
using Zarn;
using Zarn.QX4;

namespace QX4.Tests.Battle;

/// <summary>An empty sky with the game's own planes, weapons and tables. AI planes have no brain: they fly straight and fire when told.</summary>
sealed class FiringRange
{
    public const float CruiseSpeed = 200;

    public static readonly Vector3 Start = new(0, 3000, 0);

    const int PlaneId = 101;

    int lastHashCode = 100;

    public FiringRange()
    {
        Engine.Reset();
        LunoEnvManager.Inst.Env.Run("""
            require('core.LuaMessenger')
            require('core.CfgDataCollection')
            require('core.ConfigDataHelper')
            require('core.ProfileMgr')
            BattlefieldTaskCache = { OnUnitDestroy = function() end }
            BattleStatusMgr = { CalcTotalLostHp = function() end }
            """);
        (RoomClient.IsOffline, HashCodeMgr.PlayerHashCode) = (true, 1);
        new WorldObject("Cameras").AddComponent<CameraManager>();
        GenericPoolManager<BulletMove>.Inst.Init(Loader.BulletLoader()!);
        GenericPoolManager<FakeBullet>.Inst.Init(Loader.FakeBulletLoader()!);
        GenericPoolManager<MissileTrace>.Inst.Init(Loader.MissileTraceLoader()!);
        GenericPoolManager<MissileChunk>.Inst.Init(Loader.MissileChunkLoader()!);
        GenericPoolManager<DecoyOne>.Inst.Init(Loader.DecoyOneLoader()!);
        Messenger<Dictionary<byte, object?>>.AddListener("UnitDecreaseHP", message => Hits.Add(new(message)));
    }

    public PlayerPlaneAction Player { get; private set; } = null!;

    /// <summary>The player's stick: x is pitch (+ nose down), y turn (+ right).</summary>
    public Vector2 Stick { set => ((HeldStick)Player.GetComponent<FlyController>()!.inputSystem).Value = value; }

    /// <summary>The damage messages since the range was last cleared.</summary>
    public List<Dictionary<byte, object?>> Hits { get; } = [];

    /// <summary>The length of each frame in seconds.</summary>
    public Func<double> FrameTime { get; set; } = () => 1 / 60.0;

    public static List<MissileTrace> Missiles => BattleContext.GetMissileList();

    /// <summary>A plane of 200 m/s and 40 degrees a second at <see cref="Start"/>, flying along z.</summary>
    public PlayerPlaneAction AddPlayer(int missileId = 1, int cannonId = 21)
    {
        var data = Describe(HashCodeMgr.PlayerHashCode, Camp.Blue, UnitManType.Player, missileId, cannonId);
        var keeper = Engine.Instantiate(Loader.PrefabLoader("unit_prefab_PlayerPlane")!, Start, Quaternion.Identity).GetComponent<PlayerPlaneHierarchyKeeper>()!;
        BattleContext.SetPlayer(keeper.WorldObject, PlaneId);
        keeper.UnitManager!.BuildUnit(data);
        keeper.StopRoutines(); // of its entry
        keeper.PlayerEnterAnimTrigger.PlayEmptyAnim();
        keeper.FlyController.inputSystem = new HeldStick();
        CameraManager.Inst.SwitchCamera(CameraType.MainCam);
        return Player = keeper.PlayerPlaneAction!;
    }

    /// <param name="offset">From the player, or from <see cref="Start"/> while there is none.</param>
    /// <param name="forward">Along z unless given.</param>
    public AIPlaneAction AddPlane(Vector3 offset, Vector3? forward = null, Camp camp = Camp.Red, float speed = CruiseSpeed, int missileId = 1)
    {
        var position = (Player.Exists() ? Player.Transform.Position : Start) + offset;
        var plane = Engine.Instantiate(Loader.PrefabLoader("unit_prefab_MirrorPlayerPlane")!, position, Mathx.LookRotation(forward ?? Vector3.UnitZ));
        var unit = plane.GetComponent<UnitManager>()!;
        unit.BuildUnit(Describe(++lastHashCode, camp, UnitManType.Npc, missileId, cannonId: 21));
        unit.StartRoutine(Cruise(plane.Transform, speed));
        return (AIPlaneAction)unit.Action!;
    }

    /// <summary>Removes all planes and what they have fired.</summary>
    public void Clear()
    {
        BattleContext.ResetAllMissile();
        foreach (var unit in BattleContext.GetAllUnits().ToArray()) unit.DestroyUnit();
        foreach (var decoy in WorldObject.FindComponents<DecoyOne>()) GenericPoolManager<DecoyOne>.DestroyPooled(decoy);
        Step();
        Hits.Clear();
    }

    public void Step() => Engine.Step(FrameTime());

    public void StepFor(float seconds) => StepUntil(static () => false, seconds);

    /// <returns>The seconds that it took.</returns>
    public float StepUntil(Func<bool> isDone, float atMost = 15)
    {
        var start = Time.Now;
        while (!isDone() && Time.Now - start < atMost) Step();
        return Time.Now - start;
    }

    static IEnumerator Cruise(Transform plane, float speed)
    {
        while (true)
        {
            yield return null;
            plane.Translate(new Vector3(0, 0, speed * Time.Delta));
        }
    }

    static Dictionary<byte, object?> Describe(int hashCode, Camp camp, UnitManType driver, int missileId, int cannonId) => new()
    {
        [CloudMsgKey.HashCode] = hashCode,
        [CloudMsgKey.Camp] = camp,
        [CloudMsgKey.UnitType] = UnitType.Plane,
        [CloudMsgKey.ManType] = driver,
        [CloudMsgKey.HP] = 100f,
        [CloudMsgKey.UnitProperty] = new PlaneProperty { Id = PlaneId, DFMFollowTime = 6, DFMFollowAngle = 35 },
        [CloudMsgKey.CannonProperty] = CfgDataAdapter.SwitchToNextCannon(PlaneId, cannonId),
        [CloudMsgKey.MissileProperty] = CfgDataAdapter.SwitchToNextAirMissile(PlaneId, missileId),
        [CloudMsgKey.MissileGrProperty] = CfgDataAdapter.SwitchToNextGroundMissile(PlaneId, 31),
        [CloudMsgKey.DecoyProperty] = CfgDataAdapter.SwitchToNextDecoy(PlaneId, 41),
    };

    sealed class HeldStick : InputSystemQX
    {
        public Vector2 Value;

        public override void DoUpdate() { }

        public override Vector2 GetInput() => Value;
    }
}
