/*
 * Checks that a pilot chosen in the hangar takes effect in battle, on the HUD as well as on the
 * plane. The constructor starts the program, picks a card on the pilot page and confirms it, so
 * the choice stands before a test begins. Begin then departs through RoomGame and waits until the
 * HUD has its pilot and two enemies are there. The tests go on with direct damage, injuries or a
 * touch, and compare the HUD's texts with the plane's own state.
 */
using Zarn;
using Zarn.QX4;
using static QX4.Tests.Battle.Player;

namespace QX4.Tests.Battle;

/// <summary>A pilot is chosen in the hangar and taken into a battle, from the program's start.</summary>
public sealed class PilotTests : IDisposable
{
    const int Nova = 7; // her card; her first skill stacks with missile kills, and her second is always active

    readonly LogCapture log = new();
    readonly Player player;

    public PilotTests()
    {
        player = StartProgram(new ManualInput());
        Play(player.Click("MainPage", "Pilot"));
        // Clicking a Transform does not wait for its page as a click by name does, so the page
        // gets half a second to come in.
        Engine.StepFor(0.5);
        Play(player.Click(PageMgr.GetExistedPage("PilotPage")!.Transform.Find("Window/Cards")!.Child(Nova)));
        Assert.Contains("Quick Hands", TextsOf("PilotPage"));
        Play(player.Click("PilotPage", "Done"));
        Engine.StepFor(0.5);
    }

    /// <summary>
    /// Read anew on every use because a restart replaces the plane.
    /// </summary>
    static PlayerPlaneAction Plane => (PlayerPlaneAction)BattleContext.PlayerUnitManager!.Action!;

    static List<UnitManager> Enemies => BattleContext.GetAllUnits().FindAll(unit => !BattleContext.IsPlayerTeamate(unit.Camp));

    public void Dispose()
    {
        log.Dispose();
        log.AssertNoErrors();
    }

    [Theory]
    [InlineData(GameMode.SURVIVAL)]
    [InlineData(GameMode.NEXO_VER_4V4)]
    public void KillsLightUpASkillThatChangesThePlane(GameMode mode)
    {
        Begin(mode);
        // The slice is a copy, so kills do not disturb the loop, and Begin has made sure of at
        // least two enemies. Two missile kills credited to the player make the "x2" that is
        // awaited below.
        foreach (var enemy in Enemies[..2])
        {
            Game.CloudContainer.ApplyDamage(new()
            {
                [CloudMsgKey.HashCode] = enemy.HashCode,
                [CloudMsgKey.AttackerHashCode] = HashCodeMgr.PlayerHashCode,
                [CloudMsgKey.DamageSource] = (byte)DamageSource.Missile,
                [CloudMsgKey.Damage] = 1000f,
            });
        }

        RoomGame.Until(() => TextsOf("HUDPage").Contains("x2"));
        Assert.Contains("Chain Strike", TextsOf("HUDPage"));
        // The HUD could show a skill that does nothing, so the bonus is also read from the plane's
        // own property.
        Assert.Equal(0.12f, Plane.PlaneProperty!.ToAirMissileDamageAdd, 0.001f);
    }

    [Fact]
    public void ThePanelShowsAnInjuryWithoutAllocating()
    {
        Begin(GameMode.SURVIVAL);
        // Inactive enemies keep the fight out of the second that is measured.
        foreach (var enemy in Enemies) enemy.WorldObject.SetActive(false);
        Engine.StepFor(6);
        Assert.Equal(0, Garbage.Of(() => Engine.StepFor(1)));

        Plane.InjurePilot();
        Engine.StepFor(0.5);
        Assert.Contains("I'm hit!", TextsOf("HUDPage"));
        // The injury takes the place of the skills on the panel, so the skill's name must be gone.
        Assert.DoesNotContain("Quick Hands", TextsOf("HUDPage"));
        Assert.Equal(0, Garbage.Of(() => Engine.StepFor(1)));

        HudPilotStatusMgr.Inst.ShowPilotSkillStatusBubble();
        Engine.StepFor(0.1);
        Assert.Contains("Recovers in", TextsOf("HudPilotStatusBubble"));
        Plane.RecoverPilot();
        Engine.StepFor(0.1);
        // Nobody closes the bubble: the pilot's recovery has to take it away.
        Assert.False(PageMgr.IsPageActive("HudPilotStatusBubble"));
    }

    [Fact]
    public void AFingerOnASkillOpensItsBubble()
    {
        Begin(GameMode.SURVIVAL);
        var icon = HudPilotStatusMgr.Inst.GetSkillItem(1).Transform;
        Engine.StepFor(0.5);
        // Touches are given in screen pixels, so the icon's place in the world goes through the
        // camera of its canvas.
        var point = icon.WorldObject.GetComponentInParent<Canvas>()!.Camera!.WorldToScreenPoint(icon.Position);
        var hands = (ManualInput)Input.Source;
        hands.Touch(0, new Vector2(point.X, point.Y));
        Engine.StepFor(0.3);
        Assert.Contains("Quick Hands", TextsOf("HudPilotSkillBubble"));

        // The bubble is tied to the finger and must close when that lifts.
        hands.Lift(0);
        Engine.StepFor(0.3);
        Assert.False(PageMgr.IsPageActive("HudPilotSkillBubble"));
    }

    [Fact]
    public void StartingAgainGivesAFreshPilotAndTheTutorialNone()
    {
        Begin(GameMode.SURVIVAL);
        Plane.InjurePilot();
        Restart(GameMode.SURVIVAL);
        // An injury hides the skill names, so seeing one again shows that the new pilot is unhurt.
        Assert.Contains("Quick Hands", TextsOf("HUDPage"));
        Restart(GameMode.TUTORIAL);
        Assert.False(HudPilotStatusMgr.Inst.HasPilot || Plane.SkillTriggerMgr!.HasPilot);

        // Begin would not do here: it waits for a pilot, and the tutorial has none. The old plane
        // is remembered because the battle being left could otherwise satisfy the wait at once.
        static void Restart(GameMode mode)
        {
            var last = Plane;
            RoomGame.Depart(mode);
            RoomGame.Until(() => !last.Exists() && IsInBattle && Enemies.Count > 0);
            Engine.StepFor(0.5);
        }
    }

    static void Begin(GameMode mode)
    {
        RoomGame.Depart(mode);
        // Exist is asked first, so that Inst is not touched before there is one.
        RoomGame.Until(() => HudPilotStatusMgr.Exist && HudPilotStatusMgr.Inst.HasPilot && Enemies.Count >= 2);
    }
}
