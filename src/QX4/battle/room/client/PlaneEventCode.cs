/*
 * Gives names to the byte codes by which the events of a battle room are told apart. With a server
 * the codes are part of the format shared with it, so a changed value breaks the exchange. In
 * offline battles NexoPluginServer raises some of these events itself, using the same codes. The
 * numbering has gaps, and a new code must be unused and fit into a byte, 0 to 255.
 */
namespace Nexo;

/// <summary>The event codes of battle rooms.</summary>
public static class PlaneEventCode
{
    public const byte PlayerJoinBattlefiled = 0;
    public const byte PlayerLeaveBattlefiled = 1;
    public const byte LoadingSceneUnloaded = 2;
    public const byte UpdateActorProperty = 3;
    /// <summary>
    /// Offline, NexoPluginServer answers this with UnitJoinBattlefield and an empty array of units.
    /// </summary>
    public const byte ChangeSceneState = 6;
    public const byte UpdateBattleState = 11;
    public const byte UpdateDamageContent = 12;
    /// <summary>
    /// Offline, this is raised half a second after the room was joined, with the room's OfflineData
    /// entry as content.
    /// </summary>
    public const byte StartLoadBattlefield = 15;
    public const byte UnitJoinBattlefield = 20;
    public const byte UpdateLoadingState = 21;
    public const byte EnteringOvertime = 30;
    public const byte ApplyDamage = 47;
    public const byte CannonFire = 48;
    public const byte MissileFire = 49;
    public const byte SyncTime = 50;
    public const byte CaptureFlag = 51;
    public const byte RoundOver = 52;
    public const byte NextRound = 53;
    public const byte EventResponse = 54;
    public const byte CompletedCaptureFlag = 56;
    public const byte ReturnFlag = 57;
    public const byte LossFlag = 58;
    /// <summary>
    /// Offline, this comes back to the client under the same code with its content unchanged.
    /// </summary>
    public const byte SendCommand = 59;
    public const byte DecoyFire = 60;
    public const byte UpdateBattleFlag = 61;
    public const byte ReleaseColorSmoke = 62;
    public const byte UpdateBattlefieldInfo = 63;
    public const byte UpdateBattleFlagBase = 64;
    public const byte RoundReset = 65;
    public const byte EarlyExit = 67;
    public const byte SetMissileTargetNull = 68;
    public const byte BroadcastInfo = 70;
    public const byte ChangeMasterClient = 71;
    public const byte Lua = 72;
    public const byte SwitchWeapon = 74;
    public const byte Ping = 98;
    public const byte FetchTimestamp = 99;
    public const byte GameOver = 100;
    public const byte PrepareToRejoinGrouop = 101;
    public const byte LaserFire = 103;
    public const byte RailGunFire = 104;
    public const byte TankFire = 105;
    public const byte Misc = 106;
    public const byte PilotBeHit = 107;
    public const byte ClientRequestSyncFullPilotData = 108;
    public const byte GameOverAndPostResult = 109;
    public const byte Debug = 150;
}
