using Zarn;
using Zarn.QX4;

namespace QX4.Tests.Battle;

/// <summary>That the player hit, was hit, is about to be, and why he died.</summary>
public sealed class FightReportTests : HudFixture
{
    public FightReportTests() => GenericPoolManager<MissileTrace>.Inst.Init(Loader.MissileTraceLoader()!);

    Transform Warning => Markers.Find("Warning")!;

    [Theory]
    [InlineData(GameMode.SURVIVAL, true, 9000, 180, true)]
    [InlineData(GameMode.SURVIVAL, false, 2900, 58, true)]
    [InlineData(GameMode.SURVIVAL, false, 2900, 62, false)]
    [InlineData(GameMode.SURVIVAL, false, 3100, 0, false)]
    [InlineData(GameMode.NEXO_ACT_BDB, false, 2900, 22, false)]
    public void AMissileWarnsWhenItIsGuidedAtThePlayerOrFliesHisWay(GameMode mode, bool isGuided, float distance, float degreesOff, bool warns)
    {
        Begin(mode);
        Launch(isGuided, distance, degreesOff);
        Engine.StepFor(0.2);
        Assert.Equal((warns, warns), (Arrows<MissileArrow>().Count == 1, Warning.GetComponent<CanvasGroup>()!.Alpha > 0));
    }

    [Fact]
    public void TheWarningCountsDownToTheFirstMissileAndEndsWithTheLast()
    {
        Begin();
        var closingSpeed = 400 - Player.GetSpeed();
        MissileTrace[] missiles = [Launch(true, 4 * closingSpeed, 0), Launch(true, 2.5f * closingSpeed, 0)];
        Engine.StepFor(0.3);
        Assert.Equal(("MISSILE FROM BEHIND|2.5 s", 1), (Words(Warning), Warning.GetComponent<CanvasGroup>()!.Alpha));

        missiles[0].Transform.Position = Here - Vector3.UnitX * 400;
        Engine.Step();
        Assert.Equal("MISSILE FROM LEFT|1.0 s", Words(Warning));

        missiles[1].Destroy();
        missiles[0].Transform.Position = Here + Vector3.UnitZ * 400; // it has flown past
        Engine.Step();
        Assert.Equal("MISSILE FROM LEFT", Words(Warning));

        foreach (var missile in missiles) missile.Destroy();
        Engine.Step();
        Assert.Empty(Arrows<MissileArrow>());
        Engine.StepFor(0.6);
        Assert.Equal(0, Warning.GetComponent<CanvasGroup>()!.Alpha);
    }

    /// <summary>Of the sounds, the next one comes as soon as the nearest missile asks for, whichever was launched first.</summary>
    [Theory]
    [InlineData(400, 2500)]
    [InlineData(2500, 400)]
    public void TheWarningSoundsForTheNearestMissile(float first, float second)
    {
        Begin();
        Launch(true, first, 0);
        Launch(true, second, 0);
        var (sounds, last) = (0, MissileRadar.Inst.lastAlertTime);
        for (var frame = 0; frame < 120; frame++)
        {
            Engine.Step();
            if (MissileRadar.Inst.lastAlertTime != last) sounds++;
            last = MissileRadar.Inst.lastAlertTime;
        }

        Assert.InRange(sounds, 10, 14); // in two seconds
    }

    [Theory]
    [InlineData(-150, false)]
    [InlineData(150, true)]
    public void TheDamageStandsOnTheTargetsSideAwayFromTheGunSight(float right, bool isOnTheRight)
    {
        Begin();
        Hit(Add(new Vector3(right, 0, 900)), Player, 10);
        Engine.Step();
        Assert.Equal(isOnTheRight, Markers.Find("Hits/Marker/Words")!.LocalPosition.X > 0);
    }

    [Fact]
    public void ThePlayersHitsAddUpAndHisKillIsNamed()
    {
        Begin();
        var enemy = Add(new Vector3(0, 0, 800));
        Hit(enemy, Player, 7);
        Hit(enemy, Player, 7);
        Engine.Step();
        Assert.Equal(("HIT|-14", 1), (Words(Markers.Find("Hits")!), Markers.Find("Hits/Marker")!.GetComponent<CanvasGroup>()!.Alpha));

        Hit(enemy, Player, 40, DamageSource.Missile);
        Assert.Equal("DESTROYED|Pilot 101", Words(Page.Find("Kills/Kill")!));
        Assert.Equal(["You  [Missile]  Pilot 101"], Feed());
    }

    [Fact]
    public void ABurstBringsOneArrowAtTheShooter()
    {
        Begin();
        var enemy = Add(new Vector3(800, 0, -100));
        for (var shot = 0; shot < 5; shot++) Hit(Player, enemy, 4);
        Engine.StepFor(1.4);
        Assert.InRange(Mathx.Angle(Assert.Single(Arrows<HitArrow>()).ArrowEntity.Up, Vector3.UnitX), 0, 10);
        Assert.Equal("ARMOUR|30", Words(Page.Find("Flight/Combat/Status/Armour")!));
        Engine.StepFor(0.7);
        Assert.Empty(Arrows<HitArrow>());
    }

    [Theory]
    [InlineData(DamageSource.Missile, "SHOT DOWN BY PILOT 101|Missile · 0.8 km", "Pilot 101  [Missile]  You")]
    [InlineData(DamageSource.Terrain, "YOU CRASHED", "[Crash]  You")]
    [InlineData(DamageSource.Plane, "YOU CRASHED|Pilot 101", "Pilot 101  [Crash]  You")]
    public void ThePlayerIsToldWhyHeDied(DamageSource source, string label, string line)
    {
        Begin();
        var enemy = Add(new Vector3(0, 0, -800));
        Hit(Player, source == DamageSource.Terrain ? null : enemy, 100, source);
        Engine.StepFor(2);
        Assert.Equal(label, Words(Page.Find("Kills/Death")!));
        Assert.Equal([line], Feed());
    }

    /// <summary>A room's answer to the crash comes after the plane is gone.</summary>
    [Fact]
    public void WhoCrashesUnderFireIsToldWhoGetsTheKill()
    {
        Begin();
        var enemy = Add(new Vector3(0, 0, -800));
        Hit(Player, null, 100, DamageSource.Terrain);
        Engine.StepFor(0.1);
        Hit(Player, enemy, 100, DamageSource.Terrain);
        Engine.StepFor(1);
        Assert.Equal("YOU CRASHED|Shot down by Pilot 101", Words(Page.Find("Kills/Death")!));
    }

    [Fact]
    public void TheFeedDropsItsOldestLineAndNeverANewerOne()
    {
        Begin();
        var feed = Page.Find("Kills/Feed")!.GetComponent<FlowInfoManager>()!;
        feed.ShowInfo("a");
        Engine.StepFor(feed.showTime - 1);
        feed.ShowInfo("b");
        feed.ShowInfo("c");
        Engine.StepFor(2);
        feed.ShowInfo("d");
        Assert.Equal(["b", "c", "d"], Feed());
        feed.ShowInfo("e");
        Assert.Equal(["c", "d", "e"], Feed());
    }

    [Fact]
    public void AFingerOnTheButtonsFiresAndTheyShowHeatAndReload()
    {
        Host.System = HostSystem.Android;
        Begin();
        var plane = FightOperateController.Inst.playerPlaneAction!;
        plane.CannonProperty!.HotTime = 1;
        plane.CannonProperty.ColdTime = 5;
        plane.CannonProperty.Count = 500;
        plane.DecoyProperty!.ColdTime = 5;
        plane.CannonColingCompleted();
        plane.GetComponent<PilotCommands>().OrNull()?.Enabled = false; // it would keep the pointer

        var cannon = Touch("Cannon");
        Assert.True(plane.IsCannonFiring);
        Engine.StepFor(1.1);
        Assert.EndsWith("OVERHEATED", Words(cannon));
        Lift();

        Assert.EndsWith("RELOADING", Words(Touch("Decoy")));
        Assert.False(plane.IsDecoyReady());
        Lift();

        void Lift()
        {
            Hand.Release(MouseButton.Left);
            Engine.Step();
        }
    }

    [Fact]
    public void TheButtonsNameTheKeysOfTheDeviceInUse()
    {
        Begin();
        var key = Page.Find("Flight/Combat/Weapons/Decoy/Key")!;
        Assert.Equal("X", Words(key));
        Hand.Press(GamepadButton.LeftShoulder);
        Engine.StepFor(0.1);
        Assert.Equal("A", Words(key));
    }

    Transform Touch(string weapon)
    {
        var button = Page.Find($"Flight/Combat/Weapons/{weapon}")!;
        var point = button.WorldObject.GetComponentInParent<Canvas>()!.Camera!.WorldToScreenPoint(button.Position);
        Hand.MovePointerTo(new Vector2(point.X, point.Y));
        Engine.Step();
        Hand.Press(MouseButton.Left);
        Engine.StepFor(0.1);
        return button;
    }

    IEnumerable<string> Feed() => System.Text.RegularExpressions.Regex.Replace(Words(Page.Find("Kills/Feed")!), "<.*?>", "").Split('|');

    /// <summary>An enemy's missile that hangs still behind the player.</summary>
    MissileTrace Launch(bool isGuided, float distance, float degreesOff)
    {
        var missile = GenericPoolManager<MissileTrace>.CreatePooled(Player.ViewModel().Position - Vector3.UnitZ * distance, Mathx.Euler(0, degreesOff, 0))!;
        var property = new MissileProperty { Id = 1, Speed = 400, LiveTime = 10 };
        missile.SetUp(1, Add(new Vector3(0, 0, -distance)), property, 200, default, isGuided ? Player : null, isLocal: false, default);
        missile.Enabled = false;
        return missile;
    }
}
