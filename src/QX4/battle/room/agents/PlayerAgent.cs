using Zarn;
using Zarn.QX4;
using Table = System.Collections.Generic.Dictionary<byte, object?>;

namespace Nexo;

/// <summary>The plane of a player or of an AI pilot who replaces one.</summary>
public class PlayerAgent : PlaneAgent
{
    /// <summary>Checks the local player's plane against the planes with which he entered the battle.</summary>
    public static bool ToggleVerifyPlayerPlane = true;

    /// <summary>The player's rank in a battle without camps, counted from 1. The scripts set it.</summary>
    public int Rank;

    string? playerTag;

    public int CaptureFlagCount { get; set; }

    public int ReturnFlagCount { get; set; }

    public int CompleteCaptureFlagCount { get; set; }

    /// <summary>The index of the current plane, which is the number of deaths, because players use their planes in turn.</summary>
    [PublicApi] public int ActivePlaneIndex => DieCount;

    public int Level => Actor.GetInt(CloudMsgKey.Level);

    public int Medal => Actor.GetInt(CloudMsgKey.Medal);

    public int TeamId => Actor.GetInt(CloudMsgKey.TeamId);

    public string? NickName => Actor.SafeGet<string>(CloudMsgKey.NickName);

    public string? Avatar => Actor.SafeGet<string>(CloudMsgKey.UserAvatar);

    public string? TeamName => Actor.SafeGet<string>(CloudMsgKey.TeamName);

    public string? TeamAvatar => Actor.SafeGet<string>(CloudMsgKey.TeamAvatar);

    /// <summary>The premium data as JSON.</summary>
    [PublicApi] public string Premium => Json.From(Actor.GetValueOrDefault(CloudMsgKey.Premium));

    [PublicApi] public string PlayerTag => playerTag ??= TagUtils.Encode(Math.Max(0, Actor.GetInt(CloudMsgKey.DatabaseId)));

    Table Actor => ActorProperties ?? [];

    protected override void OnMerged()
    {
        CaptureFlagCount = UnitData.GetInt(CloudMsgKey.CaptureFlagCount);
        ReturnFlagCount = UnitData.GetInt(CloudMsgKey.ReturnFlagCount);
        CompleteCaptureFlagCount = UnitData.GetInt(CloudMsgKey.CompleteCaptureFlagCount);
        if (AI != 0 || NexoHelper.IsMeeting) ListIfSeated();
        if (ToggleVerifyPlayerPlane && IsMyself && IsAlive && GameRoomMgr.Exist) VerifyPlane();
    }

    protected override UnitBridge CreateBridge()
    {
        UnitData[CloudMsgKey.NickName] = NickName ?? "";
        if (IsMyself) return BuildLocalPlayer();
        return IsVirtual(ActorNr) ? BuildVirtualPlayer() : BuildMirrorPlayer();
    }

    /// <summary>Among friends somebody else has the seat of a player who is gone, until he is back.</summary>
    void ListIfSeated()
    {
        var players = BattlefieldMgr.Inst.AllPlayers;
        if (IsEarlyExit) players.Remove(this);
        else if (!players.Contains(this)) players.Add(this);
    }

    void VerifyPlane()
    {
        if (UnitData.SafeGet<PlaneProperty>(CloudMsgKey.UnitProperty) is not { } plane) return;
        if (GameRoomMgr.Inst.VerifyPlayerPlane(HashCode, plane.Id, DieCount, out var planeId, out var coatId)) return;
        Log.Error($"当前玩家:{HashCode} 的飞机数据出错, 飞机id:{plane.Id}, 序号:{DieCount}, 调整为:{planeId}, 涂装:{coatId}");
        (plane.Id, plane.CoatId) = (planeId, coatId);
    }

    PlaneBridge BuildLocalPlayer()
    {
        var plane = UnitData.SafeGet<PlaneProperty>(CloudMsgKey.UnitProperty) ?? throw new InvalidDataException("The player has no plane.");
        UnitData[CloudMsgKey.ManType] = UnitManType.Player;
        return new LocalPlaneBridge(this, Required(WorldObjectCreator.CreateLocalPlayerPlane(plane.Id, Coord.Position, Coord.Angle)));
    }

    PlaneBridge BuildVirtualPlayer() => NamedBridge("VirtualPlayer", Required(WorldObjectCreator.CreateVirtualPlayerPlane(Coord.Position, Coord.Angle)));

    PlaneBridge BuildMirrorPlayer()
    {
        UnitData[CloudMsgKey.ManType] = UnitManType.Player;
        return NamedBridge("MirrorPlayer", Required(WorldObjectCreator.CreateMirrorPlayerPlane(Coord.Position, Coord.Angle)));
    }

    PlaneBridge NamedBridge(string kind, UnitHierarchyKeeper keeper)
    {
        keeper.WorldObject.Name = $"{kind}_{ActorNr}({NickName})[{Camp}]";
        return new PlaneBridge(this, keeper);
    }

    [ResetState]
    static void Reset() => ToggleVerifyPlayerPlane = true;
}
