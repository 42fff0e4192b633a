using Zarn;
using Zarn.QX4;

namespace QX4.Tests.Battle;

public class SkillTriggerTests
{
    const int SkillId = 9000;

    /// <summary>
    /// By trigger id: what happens, a step a second, and the stacks that the skill has after each step. It lasts 2 s and has at most 2 stacks.
    /// "." does nothing, "a+b" does both, and "name=value" changes the plane's state.
    /// </summary>
    static readonly Dictionary<int, (string Steps, string Stacks)> cases = new()
    {
        [101] = (". . revive", "100"),
        [102] = ("speed=1719 speed=1721 . speed=1000 . . .", "0111100"),
        [103] = ("speed=721 speed=719 speed=900 speed=700 speed=900 .", "011100"), // the running window is not renewed
        [104] = ("height=700 height=699 height=700", "010"),
        [105] = (". locked=1 . locked=0 . .", "011110"),
        [106] = ("enemy=2000 enemy=1999 enemy=2500", "010"),
        [107] = (". hp=0.99 hp=1", "101"),
        [108] = ("height=2999 height=3000 height=2000", "010"),
        [109] = (". follow=1 follow=0", "010"),
        [111] = (". boost=1 boost=0", "101"),
        [112] = ("friend enemy=100 friend", "001"),
        [113] = ("height=1200 height=1199 height=1200", "010"),
        [114] = (". . . revive", "1111"),
        [115] = ("enemy=600 enemy=599 enemy=700", "010"),
        [116] = ("cannon missile . missile . .", "011110"),
        [117] = (". start . . revive . .", "0110110"),
        [118] = ("hit hitFromGround . .", "0110"),
        [119] = (". assist . .", "0110"),
        [120] = ("revive start . .", "0110"),
        [122] = ("enemy=100 friend", "01"),
        [123] = ("move=2 move=1 . . . move=0 move=1 move=0 .", "011110110"),
        [124] = ("hp=0.3 hp=0.29 hp=0.5", "010"),
        [126] = ("hitByCannon=300.1 hitByMissile=10 hitByCannon=300 . .", "00110"),
        [127] = (". locked=1 . . locked=0", "11101"),
        [128] = ("missile decoy . .", "0110"),
        [129] = ("cannonOn=0 missileOn=8 . .", "0110"),
        [130] = ("hp=0.3 hp=0.2 . . hp=1 hp=0.2 revive", "0110000"),
        [131] = ("cannonKill missileKill missileKill missileKill . revive missileKill", "0122201"),
        [132] = ("missileKill cannonKill cannonKill cannonKill revive", "01220"),
        [133] = (". lost=1 lost=3 lost=0", "0120"),
        [134] = ("missileOn=0 cannonOn=4 . .", "0110"),
        [135] = ("missile cannon+cannon cannon . .", "01110"),
        [136] = ("start revive . .", "0110"),
        [137] = ("move=1 move=3 move=0 . move=4", "01101"),
        [138] = ("move=3 move=2 move=0 .", "0110"),
        [139] = ("hitByMissile=301 hitByCannon=10 hitByMissile=300 . .", "00110"),
        [140] = (". assist . .", "0110"),
        [141] = ("assist woundPilot . .", "0110"),
        [142] = (". move=1 . move=0 . .", "000110"),
        [143] = ("hp=0.3 hp=0.29 hp=0.5", "010"),
        [144] = (". hit . .", "0110"),
        [145] = ("enemy=100 friend", "10"),
        [146] = (". move=4 move=0", "010"),
        [147] = ("cannonOn=4 missileOn=3 cannonOn=3 . .", "00110"),
        [148] = (". enemy=1499 enemy=1500", "101"),
        [149] = (". energy=0 energy=1", "101"),
        [150] = (". critical critical critical revive", "01222"),
        [151] = ("clock=30 clock=31 clock=61 clock=62 clock=200 revive", "011222"),
        [152] = (". move=1 . . move=0", "01100"),
        [154] = ("clock=14 clock=15 clock=59 clock=60 clock=75", "10010"),
        [155] = ("missileOn=0+missileOn=0+missileOn=4+missileOn=11 missileOn=1 missileOn=0 revive", "0011"),
    };

    static readonly Dictionary<string, Action<ScriptedPlane, float>> steps = new()
    {
        ["start"] = (plane, _) => plane.OnGameStart(),
        ["revive"] = (plane, _) => plane.OnRevive(),
        ["cannon"] = (plane, _) => plane.OnFireCannon(),
        ["missile"] = (plane, _) => plane.OnFireMissile(),
        ["decoy"] = (plane, _) => plane.OnFireDecoy(),
        ["hit"] = (plane, _) => plane.OnBeHit(),
        ["hitFromGround"] = (plane, _) => plane.OnBeHitFromGroundOrSea(),
        ["hitByCannon"] = (plane, metres) => plane.OnBeHitByCannonWithSqrDistance(metres * metres),
        ["hitByMissile"] = (plane, metres) => plane.OnBeHitByMissileWithSqrDistance(metres * metres),
        ["cannonOn"] = (plane, type) => plane.OnOutputDamage(DamageSource.Cannon, (UnitType)type, UnitFlag.Default),
        ["missileOn"] = (plane, type) => plane.OnOutputDamage(DamageSource.Missile, (UnitType)type, UnitFlag.Default),
        ["cannonKill"] = (plane, _) => plane.OnDestroyTargetByCannon(),
        ["missileKill"] = (plane, _) => plane.OnDestroyTargetByMissile(),
        ["critical"] = (plane, _) => plane.OnCriticalHit(),
        ["assist"] = (plane, _) => plane.OnAssistTeammateDestroyTarget(),
        ["woundPilot"] = (plane, _) => plane.OnHitOtherPilot(),
    };

    readonly FiringRange range = new();

    public static TheoryData<int> TriggerIds => [.. Enumerable.Range(100, 57)];

    [Theory]
    [MemberData(nameof(TriggerIds))]
    public void ASkillIsActiveExactlyWhenItsTriggerSays(int triggerId)
    {
        var plane = Board(triggerId);
        if (!cases.TryGetValue(triggerId, out var expected))
        {
            Assert.Empty(plane.Skills);
            return;
        }

        var stacks = "";
        foreach (var step in expected.Steps.Split(' '))
        {
            plane.Now += 1000;
            foreach (var part in step.Split('+')) Do(plane, part.Split('='));
            plane.Update();
            var status = PilotMgr.Inst.GetRuntimePilotSkillStatus(1, 7, SkillId)!;
            Assert.Equal(status.IsActive ? status.OverlayCount : 0, plane.AppliedStacks);
            stacks += plane.AppliedStacks;
        }

        Assert.Equal(expected.Stacks, stacks);
    }

    [Fact]
    public void AFurtherEventMovesThePublishedWindowWithoutRecomputingThePlane()
    {
        var plane = Board(triggerId: 144);
        foreach (var now in (int[])[5000, 6500])
        {
            plane.Now = now;
            plane.OnBeHit();
            plane.Update();
        }

        Assert.Equal((6500, 2000, 1), (plane.Skills[0].SkillStatus.StartTime, plane.Skills[0].SkillStatus.Duration, plane.Recomputations));
    }

    ScriptedPlane Board(int triggerId)
    {
        var action = range.AddPlayer();
        CfgDataCollection.GetPilotSkillCfgData().DataDic[SkillId] = new()
        {
            Id = SkillId,
            TriggerId = triggerId,
            Duration = 2,
            Overlay = 2,
            AddAttr = [new() { AttrType = ParameterType.armor, AttrValue = 1 }],
        };
        var pilot = new PilotMember { Id = 7, Skill = [new() { SkillId = SkillId }] };
        PilotMgr.Inst.SetPlayerPilotMember(1, pilot);
        return new(action, pilot);
    }

    void Do(ScriptedPlane plane, string[] words)
    {
        var (name, value) = (words[0], words is [_, var number] ? float.Parse(number, System.Globalization.CultureInfo.InvariantCulture) : 0);
        if (steps.TryGetValue(name, out var step))
        {
            step(plane, value);
        }
        else if (name == "friend")
        {
            range.AddPlane(new(50, 0, 0), camp: Camp.Blue, speed: 0);
        }
        else if (name == "enemy")
        {
            var enemy = BattleContext.GetAllUnits().FirstOrDefault(unit => unit.Camp == Camp.Red).OrNull() ?? range.AddPlane(default, speed: 0).UnitManager;
            enemy.Transform.Position = range.Player.Transform.Position + Vector3.UnitX * value;
        }
        else if (name != ".")
        {
            Assert.Contains(name, plane.State);
            plane.State[name] = value;
        }
    }

    /// <summary>Its state comes from the table; the other units are real.</summary>
    sealed class ScriptedPlane(PlayerPlaneAction action, PilotMember pilot) : SkillTriggerMgr(action, pilot)
    {
        public readonly Dictionary<string, float> State = new()
        {
            ["speed"] = 1440,
            ["height"] = 2000,
            ["hp"] = 1,
            ["energy"] = 1,
            ["boost"] = 0,
            ["follow"] = 0,
            ["locked"] = 0,
            ["move"] = 0,
            ["lost"] = 0,
            ["clock"] = 0,
        };

        public int Now = 1000;
        public int AppliedStacks;
        public int Recomputations;

        public override void AffectAttr()
        {
            AppliedStacks = (int)PilotUtils.GetPilotSkillAddAttr(this, pilotProf: 100, GameContext.Context).GetValueOrDefault(ParameterType.armor);
            Recomputations++;
        }

        public override int GetLogicGameTime() => Now;

        public override int GetPlayGameTime() => (int)State["clock"] * 1000;

        public override float GetCurrentSpeed() => State["speed"] / CfgDataCollection.GetMiscCfgData().PlaneSpeedDisplayScale;

        public override float GetCurrentFlyHeight() => State["height"];

        public override float GetHpProgress() => State["hp"];

        public override bool IsEnergyProgressLargeThan90() => State["energy"] == 1;

        public override bool IsNormalSpeed() => State["boost"] == 0;

        public override bool IsDfmFollow() => State["follow"] == 1;

        public override bool IsLockedByMissile() => State["locked"] == 1;

        public override AerobaticType GetAerobatic() => (AerobaticType)State["move"];

        public override int GetDestroyTeammateCount() => (int)State["lost"];
    }
}
