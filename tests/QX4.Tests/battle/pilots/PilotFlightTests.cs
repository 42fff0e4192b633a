using Nexo;
using Zarn;

namespace QX4.Tests.Battle;

/// <summary>The shipped pilots in a real plane, with the values that the scripts compute.</summary>
public class PilotFlightTests
{
    readonly FiringRange range = new();

    PlayerPlaneAction Player => range.Player;

    [Fact]
    public void ATimedSkillChangesThePlaneUntilItsEnd()
    {
        Board("Wisp");
        var speed = Player.PlaneProperty!.NormalSpeed;
        Player.OnDecoyFire();
        range.StepFor(5.5f);
        Assert.InRange(Player.GetSpeed() / speed, 1.17f, 1.23f);
        range.StepFor(1);
        Assert.Equal(speed, Player.PlaneProperty.NormalSpeed);
    }

    [Fact]
    public void APauseStopsSkillsAndInjuries()
    {
        Board("Wisp");
        Player.OnDecoyFire();
        range.Step();
        var speed = Player.PlaneProperty!.NormalSpeed;
        PauseFor(7);
        Assert.Equal(speed, Player.PlaneProperty.NormalSpeed);

        CfgDataCollection.GetPlaneCommonAttrCfgData().PilotInjureDuration = 2;
        Player.InjurePilot();
        PauseFor(3);
        Assert.True(Player.SkillTriggerMgr!.PilotStatus!.IsInjured);

        void PauseFor(double seconds)
        {
            TimeEx.PauseTime();
            Engine.StepFor(seconds);
            TimeEx.ResumeTime();
            range.Step();
        }
    }

    /// <summary>A skill whose attribute the scripts do not read would light up and do nothing.</summary>
    [Fact]
    public void EverySkillChangesAValueOfThePlane()
    {
        Board("Nova");
        var skill = Player.SkillTriggerMgr!.Skills.Single(skill => skill.Active);
        var ids = Enumerable.Range(2000, 100).Where(id => CfgDataCollection.GetPilotSkillCfgData().GetPilotSkillCfgItem(id) != null).ToList();
        var plain = ValuesWith(0);
        Assert.NotEmpty(ids);
        Assert.All(ids, id => Assert.NotEqual(plain, ValuesWith(id)));

        List<object?> ValuesWith(int skillId)
        {
            skill.SkillId = skillId;
            Player.RefreshPilotAndSkillAttrEfx();
            object[] sets = [Player.PlaneProperty!, Player.MissilePropertyToAir!, Player.CannonProperty!, Player.DecoyProperty!];
            return [.. sets.SelectMany(set => set.GetType().GetProperties().Select(property => property.GetValue(set)))];
        }
    }

    [Fact]
    public void ARevivalTakesTheStacksAndKeepsWhatIsAlwaysActive()
    {
        Board("Nova");
        for (var kills = 1; kills <= 2; kills++)
        {
            Hit(range.AddPlane(new(0, 0, 900)), by: Player, 1000);
            Assert.Equal(0.06f * kills, Player.PlaneProperty!.ToAirMissileDamageAdd, 0.001f);
        }

        Hit(Player, by: Player, 1000);
        range.AddPlayer();
        range.Step();
        Assert.Equal(0, Player.PlaneProperty!.ToAirMissileDamageAdd);
        Assert.Equal(8 / 1.2f, Player.MissilePropertyToAir!.ReloadTime, 0.01f);
    }

    [Fact]
    public void AnInjuryTakesBonusAndSkillsAwayUntilItHasHealed()
    {
        Board("Granite");
        var (enemy, armour) = (range.AddPlane(new(0, 0, -900)), Player.OriginalHp);
        CfgDataCollection.GetPlaneCommonAttrCfgData().PilotInjureDuration = 2;
        Player.ApplyDamage(0, 0.8f * armour, DamageSource.Terrain, out _);
        range.Step();
        Assert.Equal(0.3f, Player.PlaneProperty!.DDSHJM, 0.001f);

        enemy.PlaneProperty!.HurtPilotAbility = 100;
        Hit(Player, by: enemy, 0);
        Assert.Equal((0, armour - 2), (Player.PlaneProperty.DDSHJM, Player.OriginalHp));
        Assert.Equal(0.2f, Player.GetHpProgress(), 0.005f);

        Assert.Equal(2, range.StepUntil(() => !Player.SkillTriggerMgr!.PilotStatus!.IsInjured), 0.1f);
        Assert.Equal(0.3f, Player.PlaneProperty.DDSHJM, 0.001f);
    }

    [Fact]
    public void ThePilotOfTheNextPlaneIsWell()
    {
        Board("Granite");
        var enemy = range.AddPlane(new(0, 0, -900));
        enemy.PlaneProperty!.HurtPilotAbility = 100;
        Hit(Player, by: enemy, 1000);
        range.StepFor(3);
        range.AddPlayer();
        range.Step();
        Assert.False(Player.SkillTriggerMgr!.PilotStatus!.IsInjured);
    }

    [Fact]
    public void ASkillThatLightsUpKeepsTheMissileLock()
    {
        Board("Wisp");
        range.AddPlane(new(0, 0, 900));
        range.StepUntil(() => Player.LockedTarget.Exists());
        Player.OnDecoyFire();
        range.StepFor(0.1f);
        Assert.True(Player.LockedTarget.Exists());
    }

    [Fact]
    public void ActiveSkillsAllocateNothing()
    {
        Board("Nova");
        Hit(range.AddPlane(new(0, 0, 900)), by: Player, 1000);
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++)
        {
            Player.SkillTriggerMgr!.RefreshStatus();
            Player.SkillTriggerMgr.Update();
        }

        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    void Board(string callSign)
    {
        new WorldObject("Battlefield").AddComponent<BattlefieldMgr>();
        LunoEnvManager.Inst.Env.Run($"""
            local Pilots = require 'profile.Pilots'
            for _, pilot in ipairs(Pilots.all) do
                if pilot.callSign == '{callSign}' then Pilots.choose(pilot) end
            end
            require('battle.Crew').board(101)
            """);
        range.AddPlayer();
        range.Step();
    }

    void Hit(UnitActionBase victim, UnitActionBase by, float damage)
    {
        Game.CloudContainer.ApplyDamageByLua(victim.UnitManager.HashCode, (byte)DamageSource.Missile, 1, damage, by.UnitManager.HashCode, 0, 0);
        range.Step();
    }
}
