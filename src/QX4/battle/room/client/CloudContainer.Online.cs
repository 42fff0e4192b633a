using Nexo;
using Zarn.QX4;

namespace Zarn;

// The commands that only a room needs to hear. In offline modes they do nothing.
public partial class CloudContainer
{
    public void CannonFire(Dictionary<byte, object?> table) => SendShot(PlaneEventCode.CannonFire, table);

    public void MissileFire(Dictionary<byte, object?> table) => SendShot(PlaneEventCode.MissileFire, table);

    public void DecoyFire(Dictionary<byte, object?> table) => SendShot(PlaneEventCode.DecoyFire, table);

    public void LaserFire(Dictionary<byte, object?> table) => SendShot(PlaneEventCode.LaserFire, table);

    public void TankFire(Dictionary<byte, object?> table) => SendShot(PlaneEventCode.TankFire, table);

    public void RailGunFire(Dictionary<byte, object?> table) => SendShot(PlaneEventCode.RailGunFire, table);

    public void ReleaseColorSmoke(Dictionary<byte, object?> table) => Send(PlaneEventCode.ReleaseColorSmoke, table);

    public void SetMissileTargetNull(Dictionary<byte, object?> table) => Send(PlaneEventCode.SetMissileTargetNull, table);

    /// <summary>Reports that the player has seen the cutscene before the first round.</summary>
    public void NextRound() => NexoClient.RaiseEvent(PlaneEventCode.NextRound, null);

    public void CaptureFlag(Dictionary<byte, object?> table) => Send(PlaneEventCode.CaptureFlag, table);

    public void CompletedCaptureFlag(Dictionary<byte, object?> table) => Send(PlaneEventCode.CompletedCaptureFlag, table);

    public void ReturnFlag(Dictionary<byte, object?> table) => Send(PlaneEventCode.ReturnFlag, table);

    /// <summary>Leaves the battle. The room replies with the game-over event, and no rejoin is offered.</summary>
    public void EarlyExit(Dictionary<byte, object?>? table)
    {
        if (!BattleContext.IsOnlineMode) return;
        NexoClient.RaiseEvent(PlaneEventCode.EarlyExit, table);
        if (!NexoHelper.IsLocalRoom) GroupMgr.ForgetBattle(GameRoomMgr.Inst.RoomName);
    }

    /// <summary>Reports the player's team to the room, in campaign modes only.</summary>
    [PublicApi]
    public void UpdateTeamId(int teamId)
    {
        if (GameModeHelper.IsCampaignMode(BattleContext.GameMode))
            NexoClient.RaiseEvent(PlaneEventCode.UpdateActorProperty, new Dictionary<byte, object?> { [CloudMsgKey.TeamId] = teamId });
    }

    /// <summary>Does nothing, because the plane's state stream contains its speed.</summary>
    public void SpeedUp(bool isSpeedUp) { }

    /// <inheritdoc cref="SpeedUp"/>
    [PublicApi]
    public void Aerobatics(byte aerobaticId) { }

    static void SendShot(byte code, Dictionary<byte, object?> table)
    {
        if (!BattleContext.IsOnlineMode) return;
        table.Put(CloudMsgKey.ClientTimestamp, RoomClient.ServerTimestamp);
        NexoClient.RaiseEvent(code, table);
    }

    static void Send(byte code, Dictionary<byte, object?> table)
    {
        if (BattleContext.IsOnlineMode) NexoClient.RaiseEvent(code, table);
    }
}
