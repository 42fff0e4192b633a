using RoomProtocol;
using RoomServer;
using Servers;
using Zarn;
using Key = RoomServer.Key;
using Table = System.Collections.Generic.Dictionary<byte, object?>;

namespace QX4.Tests.Battle;

/// <summary>Pilots as the scripts enter them, run by the room server and read by the client's own manager.</summary>
public class RoomPilotTests
{
    const byte Cannon = 1;
    const byte Missile = 2;

    readonly ManualServer server = new();
    readonly Puppet own;
    readonly Puppet enemy;

    public RoomPilotTests()
    {
        _ = new FiringRange();
        (own, enemy) = (new("own", server), new("enemy", server));
    }

    Dictionary<int, object?> Effects => own.Heard<Table>(Code.Misc).SelectMany(pack => pack.Values).OfType<Dictionary<int, object?>>().Last();

    [Fact]
    public void KillsStackUntilTheNextLife()
    {
        Enter(pilotId: 1008);
        for (var kills = 1; kills <= 2; kills++)
        {
            Hit(enemy, by: own, Missile, 1000);
            server.Advance(10);
        }

        Assert.Equal(2, StatusOf(2003).OverlayCount);
        Assert.Equal(0.12f, (float)Effects[1041]!, 0.001f);

        Hit(own, by: enemy, Cannon, 1000);
        server.Advance(10);
        Assert.Equal((false, 0f), (StatusOf(2003).IsActive, Effects[1041]));
    }

    [Fact]
    public void ARevivedPlaneIsProtectedForAWhile()
    {
        Enter(pilotId: 1006);
        Hit(own, by: enemy, Cannon, 1000);
        server.Advance(10);
        Assert.Equal((true, 20000), (StatusOf(2014).IsActive, StatusOf(2014).Duration));
        Assert.Equal(7, Hit(own, by: enemy, Missile, 10), 0.01f);
        server.Advance(25);
        Assert.Equal(10, Hit(own, by: enemy, Missile, 10), 0.01f);
    }

    [Fact]
    public void AnInjurySuspendsTheSkillAndIsToldAgainOnRequest()
    {
        Enter(pilotId: 1003);
        Hit(own, by: own, source: 8, 80);
        Assert.Equal(0.3f, (float)Effects[1008]!, 0.001f);
        for (var hits = 0; hits < 500 && !enemy.Heard<Table>(Code.PilotBeHit).Any(); hits++) Hit(own, by: enemy, Missile, 0.01f);
        Assert.Equal((1003, 0f), (enemy.Heard<Table>(Code.PilotBeHit).Single()[Key.PilotCfgId], Effects[1008]));

        enemy.Events.Clear();
        enemy.Raise(Code.ClientRequestSyncFullPilotData, null);
        Assert.True(Read(enemy).GetRuntimePilotStatus(own.Own, 1003)!.IsInjured);
        server.Advance(21);
        Assert.False(Read(enemy).GetRuntimePilotStatus(own.Own, 1003)!.IsInjured);
        Assert.Equal(0.3f, (float)Effects[1008]!, 0.001f);
    }

    static PilotMgr Read(Puppet client)
    {
        foreach (var pack in client.Heard<Table>(Code.Misc)) PilotMgr.Inst.OnNexoServerMiscEvent(new() { [245] = pack });
        return PilotMgr.Inst;
    }

    RuntimePilotSkillStatus StatusOf(int skillId) => Read(own).RuntimePilotSkillStatus.Single(status => status.SkillId == skillId);

    void Enter(int pilotId)
    {
        var env = LunoEnvManager.Inst.Env;
        env.Run($$"""
            require 'core.SelectPlaneManager'
            require('profile.Pilots').choose { id = {{pilotId}} }
            actor = require('rapidjson').encode(require('battle.room.Match').player(109))
            """);
        own.JoinBattle("room", """{ "mode": 109, "humans": 2 }""", env.Get<string>("actor"));
        enemy.JoinBattle("room", "");
        own.ReportLoaded();
        enemy.ReportLoaded();
        PilotMgr.Inst.LoadPilot(own.Heard<Table>(Code.StartLoadBattlefield).Single().Required<Table[]>(Key.ActorProperties));
        Assert.Equal(3, PilotMgr.Inst.GetPilotMemberByPilotId(own.Own, pilotId)!.Skill.Count);
    }

    /// <returns>The hit points that it took.</returns>
    float Hit(Puppet victim, Puppet by, byte source, float damage)
    {
        var before = victim.Get<float>(victim.Own, Key.HP);
        by.Raise(Code.ApplyDamage, new Table { [Key.HashCode] = victim.Own, [Key.AttackerHashCode] = by.Own, [Key.DamageSource] = source, [Key.Damage] = damage });
        server.Advance(0.02);
        return before - victim.Get<float>(victim.Own, Key.HP);
    }
}
