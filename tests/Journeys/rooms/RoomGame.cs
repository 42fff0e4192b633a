using Nexo;
using Servers;
using Zarn;
using Zarn.QX4;

namespace QX4.Tests.Battle;

/// <summary>The game in this process, stepped by hand through room battles. A server answers in real time, so every wait has a real deadline.</summary>
static class RoomGame
{
    public static BattlefieldMgr Battlefield => BattlefieldMgr.Inst;

    /// <summary>The local player's agent.</summary>
    public static PlayerAgent Own => Battlefield.Player!;

    /// <summary>The local player's plane has come in and is under their control.</summary>
    public static bool IsFlying =>
        Player.IsInBattle && Battlefield.Player.OrNull() is { IsAlive: true, Bridge.Keeper: PlayerPlaneHierarchyKeeper keeper }
        && keeper.Exists() && keeper.IsBuild && keeper.PlayerEnterAnimTrigger.IsFinished;

    /// <summary>The connection is lost, and the first attempts to get it back have failed.</summary>
    public static bool CanRetry => PageMgr.IsPageActive("PopPageWifiBroken") && Player.TextsOf("PopPageWifiBroken").Contains("RETRY");

    /// <summary>Starts the program as a new player does.</summary>
    public static Player StartInHangar()
    {
        var player = Player.StartProgram(new ManualInput());
        Until(() => PageMgr.IsPageActive("MainPage"));
        return player;
    }

    public static void Until(Func<bool> isDone) => Pumping.Until(isDone, () => Engine.Step());

    /// <summary>Leaves whatever battle runs, and waits until the player flies in a local room.</summary>
    public static void Enter(GameMode mode)
    {
        var last = BattlefieldMgr.Exist ? Battlefield : null;
        Depart(mode);
        Until(() => !last.Exists() && IsFlying);
    }

    public static void Depart(GameMode mode) => LunoEnvManager.Inst.Env.Run($"require('battle.Flight').depart({(int)mode})");

    public static void Crash(Unit plane) => plane.Bridge!.Keeper.WorldObject.GetComponentInChildren<FighterOnTrigger>()!.ApplyDamage(null);

    /// <summary>Reports a hit by a plane that this client drives. By default it is deadly.</summary>
    public static void ShootDown(Unit victim, Unit attacker, float damage = 1e4f) => Game.CloudContainer.ApplyDamage(new()
    {
        [CloudMsgKey.HashCode] = victim.HashCode,
        [CloudMsgKey.AttackerHashCode] = attacker.HashCode,
        [CloudMsgKey.DamageSource] = (byte)DamageSource.Cannon,
        [CloudMsgKey.Damage] = damage,
    });
}
