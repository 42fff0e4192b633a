using Nexo;
using Zarn.QX4;

namespace Zarn;

/// <summary>
/// Handles a plane's collisions: it crashes into ground, sea, buildings and other units, picks up flags, and flies through rings and over runways.
/// </summary>
public partial class FighterOnTrigger : SceneBehaviour
{
    static int uniqIndex; // one counter for all planes: the room's answer names only the event and this index

    readonly Dictionary<byte, object?> applyDamageParameters = [];
    UnitManager? unitManager;
    Vector3 lastPosition; // zero before the first test
    float minY;

    /// <summary>Also detects terrain that the plane has passed through between two frames.</summary>
    [Stored] public bool AntiPenetration = true;

    public TakeOffAndLandController? TolCtrl { get; private set; }

    /// <summary>The transform of the plane's model, or the own one if there is no model.</summary>
    Transform Place => (unitManager!.Keeper.OrNull()?.Model).OrNull() ?? Transform;

    bool IsDriven => unitManager.Exists() && !unitManager.IsMirror && unitManager.Keeper is not AIPlaneHierarchyKeeper { OutOfControl: true };

    /// <summary>True if the plane stands or rolls on a runway, where touching the ground is harmless.</summary>
    public bool IsOnLandWay() => BattleContext.GameMode == GameMode.CareerR && TolCtrl.Exists() && TolCtrl.IsLandedOnTerrain;

    /// <summary>Handles a collision.</summary>
    public void CollisionCheck(WorldObject other)
    {
        if (!IsDriven) return;
        if (other.Layer == LayerMgr.Layer_VirtualTrigger)
            EnterPlace(other);
        else if (other.Layer == LayerMgr.Layer_Flag)
            TouchFlag(other.GetComponent<FlagHierarchyKeeper>().OrNull()?.BattleFlag);
        else if (IsSolid(other.Layer) && !IsAmongReds(other) && !(TolCtrl.Exists() && TolCtrl.CanLand))
            ApplyDamage(null);
    }

    /// <summary>Makes the plane crash, unless it is invincible.</summary>
    public void ApplyDamage(UnitManager? attacker)
    {
        if (!unitManager.Exists() || unitManager.IsInvincible || unitManager.IsMirror) return;
        var isInRoom = BattleContext.IsOnlineMode && !RoomClient.IsOffline;
        if (isInRoom && !unitManager.IsAlive) return; // a second contact in the same step must not take a second life
        var message = applyDamageParameters;
        message[CloudMsgKey.HashCode] = unitManager.HashCode;
        message[CloudMsgKey.DamageSource] = (byte)DamageSource.Terrain;
        message[CloudMsgKey.Damage] = float.MaxValue;
        message[CloudMsgKey.AttackerHashCode] = attacker.OrNull()?.HashCode ?? 0;
        message[CloudMsgKey.ClientTime] = (float)Time.RealSinceStartup;
        message[CloudMsgKey.ClientTimestamp] = RoomClient.ServerTimestamp;
        if (isInRoom && BattlefieldMgr.Inst.GetUnit(unitManager.HashCode).OrNull() is { } agent) message[CloudMsgKey.DieCount] = agent.DieCount;
        message[CloudMsgKey.Position] = Place.Position;
        message[CloudMsgKey.Rotation] = Place.Euler;
        message[CloudMsgKey.UniqueIndex] = ++uniqIndex;
        message[CloudMsgKey.NeedResponse] = true;
        Game.CloudContainer.ApplyDamage(message);
        if (!isInRoom) return;

        // The plane must not fly on through the ground while the message is under way.
        unitManager.Action.OrNull()?.Crash(attacker.OrNull()?.HashCode ?? 0);
        unitManager.DestroyUnit();
        CachedEventMgr.Inst.Cache(PlaneEventCode.ApplyDamage, uniqIndex, message);
    }

    /// <summary>True if the plane's way since the last test led through ground, sea or a building.</summary>
    public bool RaycastCheck()
    {
        var (from, to) = (lastPosition, Transform.Position);
        lastPosition = to;
        return from.LengthSquared() > 1e-10f
               && Physics.Linecast(from, to, LayerMgr.LayerMask_Terrain | LayerMgr.LayerMask_Water | LayerMgr.LayerMask_Building);
    }

    protected override void OnStart()
    {
        unitManager = UnitManager.GetUnitManager(this);
        if (unitManager.Exists()) TolCtrl = unitManager.GetComponent<TakeOffAndLandController>();
        minY = CfgDataCollection.GetTerrainCfgData().GetConfig(GameRoomMgr.Inst.TerrainName).PlayerLimit.MinY;
    }

    protected override void OnUpdate()
    {
        if (!BattleManager.Exist || !IsDriven) return;
        if ((AntiPenetration && !IsOnLandWay() && RaycastCheck()) || Transform.Position.Y < minY) ApplyDamage(null);
    }

    protected override void OnDisabled() => lastPosition = default;

    protected override void OnContact(Collider other) => CollisionCheck(other.WorldObject);

    protected override void OnTriggerEnter(Collider other) => CollisionCheck(other.WorldObject);

    protected override void OnTriggerExit(Collider other)
    {
        if (!IsDriven) return;
        if (other.WorldObject.Tag == LayerMgr.Tag_FlyRoad && other.GetComponent<FlyRoadPoint>().OrNull() is { } ring)
        {
            if (IsOnLandWay() && ring.IsEndPoint)
                ApplyDamage(null);
            else
                ring.OnPlaneExit(unitManager!);
        }
        else if (other.WorldObject.Tag == LayerMgr.Tag_Runway)
        {
            other.WorldObject.GetComponentInParent<AirportRunwayCollider>().OrNull()?.OnPlaneExit();
        }
    }

    [ResetState]
    static void Reset() => uniqIndex = 0;

    static bool IsSolid(int layer) =>
        layer == LayerMgr.Layer_Water || layer == LayerMgr.Layer_Terrain || layer == LayerMgr.Layer_Building || layer == LayerMgr.Layer_PZFightUnit;

    bool IsAmongReds(WorldObject other) =>
        unitManager!.Camp == Camp.Red && UnitManager.GetUnitManager(other.Transform).OrNull() is { Camp: Camp.Red };

    void EnterPlace(WorldObject place)
    {
        switch (place.Tag)
        {
            case LayerMgr.Tag_FlyRoad:
                place.GetComponent<FlyRoadPoint>().OrNull()?.OnPlaneEnter(unitManager!);
                break;
            case LayerMgr.Tag_Runway:
                place.GetComponentInParent<AirportRunwayCollider>().OrNull()?.OnPlaneEnter(this);
                break;
            default:
                if (!AirportRunwayCollider.Exist || !AirportRunwayCollider.Inst.IsInAirport) ApplyDamage(null);
                break;
        }
    }
}
