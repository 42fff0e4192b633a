using System.Reflection;
using Table = System.Collections.Generic.Dictionary<byte, object?>;

namespace Nexo;

// Which handler gets which event, and which events are dropped.
public sealed partial class NexoPlugin
{
    const int ServerSender = 0;

    static Dictionary<byte, string>? eventCodeMap;

    /// <summary>Makes the event log show names instead of numbers.</summary>
    [PublicApi]
    public static void DebugEventCode() =>
        eventCodeMap = typeof(PlaneEventCode).GetFields(BindingFlags.Public | BindingFlags.Static).ToDictionary(field => (byte)field.GetValue(null)!, field => field.Name);

    /// <summary>Does nothing. It is called for every outgoing event, so that scripts can patch in a trace.</summary>
    public static void PrintEventData(byte code, Table? table) { }

    /// <summary>Dispatches an event. It never throws: an event that is malformed, or that its sender may not send, is ignored and counted in the log.</summary>
    public void EventCall(byte code, Table parameters, int senderId)
    {
        if (ShowLog && code is not (PlaneEventCode.UpdateBattleState or PlaneEventCode.SyncTime))
            Log.Info($"OnEventCall : {eventCodeMap?.GetValueOrDefault(code) ?? code.ToString()}\n{parameters.ToStringExt()}");

        try
        {
            if (senderId == ServerSender || MayComeFromAPlayer(code)) Dispatch(code, parameters);
            else RoomClient.Dropped.Add($"event {code} from a player");
        }
        catch (Exception error)
        {
            RoomClient.Dropped.Add($"event {code}: {error.GetType().Name}", error);
        }
    }

    static bool MayComeFromAPlayer(byte code) => code
        is PlaneEventCode.CannonFire or PlaneEventCode.MissileFire or PlaneEventCode.LaserFire or PlaneEventCode.RailGunFire or PlaneEventCode.TankFire
        or PlaneEventCode.DecoyFire or PlaneEventCode.ReleaseColorSmoke or PlaneEventCode.SetMissileTargetNull
        or PlaneEventCode.SendCommand or PlaneEventCode.PrepareToRejoinGrouop;

    /// <summary>A missing payload counts as an empty one; one of another type throws.</summary>
    void Dispatch(byte code, Table parameters)
    {
        var payload = parameters.GetValueOrDefault(RoomClient.ContentKey);
        Table AsTable() => (Table?)payload ?? [];
        Table[] AsTables() => (Table[]?)payload ?? [];

        switch (code)
        {
            case PlaneEventCode.PlayerJoinBattlefiled: PlayerJoinBattlefiled(AsTable()); break;
            case PlaneEventCode.PlayerLeaveBattlefiled: PlayerLeaveBattlefiled(AsTable()); break;
            case PlaneEventCode.UpdateActorProperty: UpdateActorProperties(AsTable()); break;
            case PlaneEventCode.UpdateBattleState: UpdateBattleState(AsTables()); break;
            case PlaneEventCode.UpdateDamageContent: OnUpdateDamageContent(AsTable()); break;
            case PlaneEventCode.StartLoadBattlefield: StartLoadBattlefield(AsTable()); break;
            case PlaneEventCode.UnitJoinBattlefield: UnitJoinedBattlefield(AsTables()); break;
            case PlaneEventCode.UpdateLoadingState: UpdateLoadingState((Dictionary<string, bool>?)payload); break;
            case PlaneEventCode.ApplyDamage: ApplyDamage(AsTable()); break;
            case PlaneEventCode.CannonFire: CannonFire(AsTable()); break;
            case PlaneEventCode.MissileFire: MissileFire(AsTable()); break;
            case PlaneEventCode.SyncTime: SyncTime(AsTable()); break;
            case PlaneEventCode.EventResponse: EventResponse(AsTable()); break;
            case PlaneEventCode.DecoyFire: DecoyFire(AsTable()); break;
            case PlaneEventCode.UpdateBattleFlag: Zarn.BattleFlagMgr.UpdateFlags((object[]?)payload ?? []); break;
            case PlaneEventCode.UpdateBattleFlagBase: Zarn.BattleFlagMgr.UpdateBases((object[]?)payload ?? []); break;
            case PlaneEventCode.ReleaseColorSmoke: ReleaseColorSmoke(AsTable()); break;
            case PlaneEventCode.UpdateBattlefieldInfo: UpdateBattlefieldInfo((Dictionary<byte, int>?)payload ?? []); break;
            case PlaneEventCode.RoundReset: RoundReset(AsTables()); break;
            case PlaneEventCode.SetMissileTargetNull: SetMissileTargetNull(AsTable()); break;
            case PlaneEventCode.SendCommand: SendCommand(AsTable()); break;
            case PlaneEventCode.BroadcastInfo: BroadcastInfo((string?)payload ?? ""); break;
            case PlaneEventCode.ChangeMasterClient: ChangeMasterClient((int?)payload ?? 0); break;
            case PlaneEventCode.Lua: Lua((string?)payload ?? ""); break;
            case PlaneEventCode.SwitchWeapon: SwitchWeapon(AsTable()); break;
            case PlaneEventCode.Ping: Ping((int?)payload ?? 0); break;
            case PlaneEventCode.FetchTimestamp: FetchTimestampNow((int?)payload ?? 0); break;
            case PlaneEventCode.GameOver: GameOver(payload); break;
            case PlaneEventCode.PrepareToRejoinGrouop: PrepareToRejoinGroup(AsTable()); break;
            case PlaneEventCode.LaserFire: LaserFire(AsTable()); break;
            case PlaneEventCode.TankFire: TankFire(AsTable()); break;
            case PlaneEventCode.Misc: Zarn.PilotMgr.Inst.OnNexoServerMiscEvent(parameters); break;
            case PlaneEventCode.PilotBeHit: OnPilotBeHit(AsTable()); break;
            case PlaneEventCode.GameOverAndPostResult: GameOverAndPostResult(payload); break;
            case PlaneEventCode.Debug: TestEventResponse(AsTable()); break;
        }
    }
}
