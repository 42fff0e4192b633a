/*
 * Passes room events about units on to the battlefield, or to the one unit that the payload names.
 * Tables that describe many units go to BattlefieldMgr as a whole. An action of a single unit goes
 * through Find, which looks it up by the payload's HashCode entry and then checks its class and
 * its IsMirror flag. Hits and pilot injuries end in broadcasts, sounds and script events instead.
 */
using Zarn;
using Zarn.QX4;
using Table = System.Collections.Generic.Dictionary<byte, object?>;

namespace Nexo;

// The handlers of the events about units. One for an unknown unit, or for a unit of the wrong kind, does nothing.
public sealed partial class NexoPlugin
{
    /// <summary>
    /// Null while there is no battlefield, so an event that arrives outside a battle is dropped by
    /// the null-conditional calls below.
    /// </summary>
    static BattlefieldMgr? Battlefield => BattlefieldMgr.Exist ? BattlefieldMgr.Inst : null;

    public void UnitJoinedBattlefield(Table[] units)
    {
        // The units are handed over before the room manager hears of the join. It hears of it even
        // if there is no battlefield or the array is empty.
        Battlefield.OrNull()?.UnitJoinedBattlefield(units);
        GameRoomMgr.Inst.OnJoinedBattlefield();
    }

    public void UpdateBattleState(Table[] units) => Battlefield.OrNull()?.UpdateUnitDatas(units);

    public void RoundReset(Table[] units) => Battlefield.OrNull()?.RoundReset(units);

    /// <summary>
    /// Shots are replayed only by units whose IsMirror is true. An event that names any other unit
    /// is ignored, so that unit doesn't fire again because of it.
    /// </summary>
    public void CannonFire(Table payload) => Find<OffensiveUnit>(payload, isMirror: true).OrNull()?.CannonFire(payload);

    public void MissileFire(Table payload) => Find<OffensiveUnit>(payload, isMirror: true).OrNull()?.MissileFire(payload);

    public void LaserFire(Table payload) => Find<OffensiveUnit>(payload, isMirror: true).OrNull()?.LaserFire(payload);

    public void TankFire(Table payload) => Find<OffensiveUnit>(payload, isMirror: true).OrNull()?.TankFire(payload);

    public void DecoyFire(Table payload) => Find<PlaneAgent>(payload, isMirror: true).OrNull()?.DecoyFire(payload);

    public void ReleaseColorSmoke(Table payload) => Find<PlaneAgent>(payload, isMirror: true).OrNull()?.ReleaseColorSmoke(payload);

    /// <summary>
    /// The opposite of the fire events: only a unit that isn't a mirror obeys this one.
    /// </summary>
    public void SwitchWeapon(Table payload) => Find<PlaneAgent>(payload, isMirror: false).OrNull()?.SwitchWeapon(payload);

    /// <summary>Does nothing: the room applies damage, and the result arrives as unit data.</summary>
    public void ApplyDamage(Table payload) { }

    public void SetMissileTargetNull(Table payload)
    {
        // A fire id is matched only together with its attacker, so equal ids of two attackers
        // don't collide. With weapon 0 the attacker's first missile with that id matches; with
        // weapon 7 its MissileProperty.Id must also be 7.
        var (attacker, fireId) = (payload.GetInt(CloudMsgKey.AttackerHashCode), payload.GetInt(CloudMsgKey.FireId));
        var weapon = payload.GetInt(CloudMsgKey.WeaponId); // air and ground missiles are counted apart; other builds leave it out
        BattleContext.GetMissileList()
            .Find(missile => missile.Exists() && missile.AttackerHashCode == attacker && missile.FireId == fireId && (weapon == 0 || missile.MissileProperty.Id == weapon))
            .OrNull()?.SetTaregtNullFromRemote();
    }

    /// <summary>Reports hits in a room to the HUD and the scripts, as for offline hits.</summary>
    public void OnUpdateDamageContent(Table payload)
    {
        Messenger<Table>.Broadcast(MessengerName.MSG_UnitDecreaseHP, payload, MessengerMode.DontRequireListener);
        // The broadcast above goes out for every hit, but the sound needs a deadly one by the
        // current player, and a victim that the battlefield can still find.
        var isOwnKill = payload.Get<bool>(CloudMsgKey.Deadly) && BattleContext.IsCurrentPlayer(payload.GetInt(CloudMsgKey.AttackerHashCode));
        if (isOwnKill && UnitOf(payload).OrNull() is { } victim) AudioUtils.OnDestroyTargetUnit(victim.UnitType);
    }

    /// <summary>
    /// The attacker is tested first, so a player who is both attacker and victim gets only the
    /// attacker's sound and tip.
    /// </summary>
    public void OnPilotBeHit(Table payload)
    {
        var pilotCfgId = payload.GetInt(CloudMsgKey.PilotCfgId);
        if (BattleContext.IsCurrentPlayer(payload.GetInt(CloudMsgKey.AttackerHashCode)))
        {
            AudioUtils.OnHitEnemyPilot(pilotCfgId);
            // The event below carries no text, so the tip must be in the shared context before the
            // event is raised.
            CsInvokeLuaContext.HitEnemyPilotTips = LanguageManager.GetValue("TargetPilotInjuredTip");
            GameRuntimeProxy.CsInvokeLuaEvt(CsInvokeLuaEvt.TextManagerPage_ShowHitEnemyPilotInfo);
        }
        else if (BattleContext.IsCurrentPlayer(payload.GetInt(CloudMsgKey.HashCode)))
        {
            AudioUtils.OnPilotInjured(pilotCfgId);
        }
    }

    static Unit? UnitOf(Table payload) => Battlefield.OrNull()?.GetUnit(payload.GetInt(CloudMsgKey.HashCode));

    /// <summary>
    /// The type pattern also fails on null, so an unknown unit, another class and the wrong
    /// IsMirror value all give null.
    /// </summary>
    static T? Find<T>(Table payload, bool isMirror) where T : Unit => UnitOf(payload).OrNull() is T unit && unit.IsMirror == isMirror ? unit : null;
}
