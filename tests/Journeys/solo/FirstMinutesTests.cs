/*
 * Plays the first flights from the start of the program, with pages and controls worked through
 * simulated devices, and checks tasks, results and records. Some tests fly the ring course or the
 * landing round by the player's routines, while TakeOffAndCrash places the plane directly to force
 * a chosen crash. One test throws random clicks and keys at the program; OpenPages and IsUnderWay
 * tell it when the game has settled, and it then compares pages, pause and mouse capture. An error
 * in the captured log fails a test at its disposal.
 */
using System.Diagnostics;
using Zarn;
using static QX4.Tests.Battle.Player;

namespace QX4.Tests.Battle;

/// <summary>The program from its very first start, worked by keys, mouse and gamepad alone.</summary>
public sealed class FirstMinutesTests : IDisposable
{
    readonly LogCapture log = new();
    readonly Player player;

    /// <summary>
    /// Searches the world anew on each call, so a caller that compares several pages should keep
    /// one result.
    /// </summary>
    static List<string> OpenPages => WorldObject.FindComponents<AbstractPage>().ConvertAll(page => page.PageName);

    /// <summary>A room's answer, loading and films take their time. A film can be paused.</summary>
    static bool IsUnderWay => OpenPages is var pages && (pages.Contains("CurtainPage") || !pages.Exists(page => page is "MainPage" or "HUDPage" or "PausePage"));

    public FirstMinutesTests()
    {
        player = StartProgram(new ManualInput());
        Play(player.Click("MainPage", "Fly"));
    }

    public void Dispose()
    {
        log.Dispose();
        log.AssertNoErrors();
    }

    [Fact]
    public void TheRingCourseIsFlownWithinTwoMinutesAndCanBeBettered()
    {
        Play(player.Click("FlightPage", "RingCourse"));
        Assert.InRange(player.Clicks - 1, 1, 4); // after the agreement
        Play(player.FlyRingCourse());
        // Measured from the start of the program, so the menus and loading count as well as the
        // flight.
        Assert.InRange(Time.RealSinceStartup, 40, 120);
        // All ten rings add no seconds, and the three manoeuvres take 9 off the time.
        Assert.Contains("Rings|10 / 10|+0 s|Manoeuvres|3 / 3|-9 s", Result);
        Assert.Contains("NEW RECORD", Result);

        // The result ignores presses just after it opens, so Enter has to wait.
        Engine.StepFor(0.5);
        Play(player.Tap(Key.Enter));
        Play(Until(() => !PageMgr.IsPageActive("ResultPage")));
        Play(player.FlyRingCourse(isInAHurry: true));
        Assert.Contains("NEW RECORD", Result);
        Assert.Contains("All three stars", Result);

        Play(player.Click("ResultPage", "OtherFlight"));
        Assert.Matches(@"RING COURSE\|\d\d\.\d s", TextsOf("FlightPage"));
    }

    [Fact]
    public void AGamepadWorksThePagesAndIsToldItsOwnButtons()
    {
        Engine.StepFor(0.8);
        for (var row = 1; row < 3; row++) player.Push(GamepadButton.Down);
        // Goes left, except from the ring course, where it goes right. Six pushes at most: if the
        // card isn't reached, the wait for the task fails instead of this loop running on.
        for (var i = 0; i < 6 && EventSystem.Selected!.Name != "TakeOffAndLanding"; i++)
            player.Push(EventSystem.Selected.Name == "RingCourse" ? GamepadButton.Right : GamepadButton.Left);

        player.Push(GamepadButton.South);
        Play(Until(() => Player.Task == "LT Hold to take off."));

        player.Push(GamepadButton.Start);
        Assert.Contains("L3|R3|Roll|B|Turn back", TextsOf("PausePage"));
        player.Push(GamepadButton.Start);
        Assert.False(TimeEx.IsPaused);

        // One key of the keyboard is enough to turn the hints from the gamepad's buttons to keys,
        // from LT to Shift.
        Play(player.Tap(Key.K));
        Assert.Equal("Shift Hold to take off.", Player.Task);
        Play(player.FlyRound());
        Engine.StepFor(1.5); // the button also turns the plane back, and the result ignores the flight's last presses
        player.Push(GamepadButton.East);
        Play(Until(() => PageMgr.IsPageActive("MainPage")));
    }

    [Fact]
    public void EachFlightHasItsMusicAsLoudAsThePlayerWantsIt()
    {
        var music = WorldObject.Find("BGM")!.GetComponent<AudioSource>()!;
        LunoEnvManager.Inst.Env.Run("GameSettings:Set('Volume', 0.25)");
        // The clip that plays before the flight, to prove later that another has replaced it.
        var calm = music.Clip;
        Play(player.Click("FlightPage", "Sea"));
        Play(Until(() => Player.IsInBattle));
        var volume = music.Volume;
        Play(player.Tap(Key.Escape));
        Play(player.Click("PausePage", "StartAgain")); // the pause holds up the fading
        Engine.StepFor(5);
        Assert.NotSame(calm, music.Clip);
        // The wish of 0.25 applies to the listener, so the source itself must be back at the
        // volume it had before the pause.
        Assert.Equal((true, volume, 0.25f), (music.IsPlaying, music.Volume, AudioListener.Volume));

        LunoEnvManager.Inst.Env.Run("GameSettings:Set('Music', 0)");
        // No step lies between, so the setting has to take effect at once.
        Assert.Equal(0, music.Volume);
    }

    [Fact]
    public void ACoatThatIsGoneGivesWayToThePlanesOwn()
    {
        Preferences.SetInt("SelectedCoat_101", 10177);
        Play(player.Click("FlightPage", "Sea"));
        // Reaching the battle is the check, together with the log at disposal.
        Play(Until(() => IsInBattle));
    }

    /// <summary>Bursts of clicks and keys without a look at the pages. After each the game stands still behind a page, or flies with the mouse.</summary>
    [Theory]
    [InlineData(3)] // leaves a paused battle for a room
    [InlineData(9)] // enters a room from the hangar
    [InlineData(10)] // pauses a film
    [InlineData(16)] // stops just before a film begins
    public void NoHasteLeadsToADeadEnd(int seed)
    {
        // A fixed seed repeats the same draws, though what a click hits also depends on which
        // buttons are there at that moment.
        var random = new Random(seed);
        // Repeated entries weigh the draw: Escape comes up 3 times in 11 and Enter twice.
        Key[] keys = [Key.Escape, Key.Escape, Key.Escape, Key.Enter, Key.Enter, Key.Tab, Key.Down, Key.Right, Key.R, Key.V, Key.C];
        for (var burst = 0; burst < 10; burst++)
        {
            var done = new List<string>();
            for (var i = 0; i < 12; i++)
            {
                // Fetched before each action, because the last one may have opened or closed a
                // page. Without buttons a key is pressed instead.
                var buttons = WorldObject.FindComponents<Selectable>();
                if (buttons.Count > 0 && random.Next(2) == 0)
                {
                    var button = buttons[random.Next(buttons.Count)];
                    done.Add(button.Name);
                    Play(player.Click(button.Transform));
                }
                else
                {
                    var key = keys[random.Next(keys.Length)];
                    done.Add(key.ToString());
                    Play(player.Tap(key));
                }

                // Waits 0, 0.12 or 0.24 s, so that some actions fall into the changes between
                // pages.
                Engine.StepFor(random.Next(3) * 0.12);
            }

            Engine.StepFor(1);
            // Real time, as a room's answer doesn't depend on game time. Both loops share these 60
            // seconds, and the short sleep leaves time for the answer to arrive.
            var watch = Stopwatch.StartNew();
            do // a film may begin a moment after its battle
            {
                for (; IsUnderWay && watch.Elapsed.TotalSeconds < 60; Thread.Sleep(1)) Engine.Step();
                Engine.StepFor(1);
            }
            while (IsUnderWay && watch.Elapsed.TotalSeconds < 60);

            var pages = OpenPages;
            var story = $"Burst {burst}: {string.Join(' ', done)} led to {string.Join(' ', pages)}, paused: {TimeEx.IsPaused}, mouse: {Input.IsPointerCaptured}";
            // A settled game shows a film, the display of a battle or the main page, and no error.
            Assert.True(!IsUnderWay && !pages.Contains("ErrorPage") && (pages.Contains("FilmPage") || pages.Contains(IsInBattle ? "HUDPage" : "MainPage")), story);
            Assert.True(TimeEx.IsPaused == pages.Contains("PausePage"), story);
            // In a running battle the mouse is captured just as long as the player has a plane;
            // with a pause or outside a battle it must be free.
            if (IsInBattle && !TimeEx.IsPaused) Assert.True(!PageMgr.AnyPopPageOn() && Input.IsPointerCaptured == BattleContext.Player.Exists(), story);
            else Assert.False(Input.IsPointerCaptured, story);
        }
    }

    [Fact]
    public void ALandingBesideTheRunwayOrTooHardRepeatsTheApproachAndASteepOneEarnsNoThirdStar()
    {
        Play(player.Click("FlightPage", "TakeOffAndLanding"));
        Play(Until(() => Player.IsInBattle));
        // Lands 120 m beside the centre line, beyond the 48 m allowed, so the message gives a
        // distance from 100 to 199 m.
        Play(player.FlyRound(aside: 120));
        Play(Until(() => Player.Task.StartsWith("A new plane", StringComparison.Ordinal)));
        Assert.Matches(@"Off the centre line: 1\d\d m \(at most 48 m\)", TextsOf("GuidePage"));

        Play(Until(() => BattleContext.Player.Exists()));
        Engine.StepFor(0.5);
        Assert.Contains("Try the approach again", Player.Task);
        // The hurried approach sinks faster than the allowed 30 m/s.
        Play(player.FlyRound(isInAHurry: true));
        Engine.StepFor(0.2);
        Assert.Matches(@"Sink at touch-down: \d\d m/s \(at most 30 m/s\)", TextsOf("GuidePage"));

        Play(Until(() => BattleContext.Player.Exists()));
        Play(player.FlyRound());
        Assert.Contains("Rings|3 / 3|+300", Result);
        // The two failed approaches don't prevent a record; the score has to lie from 600 to 899.
        Assert.Matches(@"\|[678]\d\d pts\|NEW RECORD", Result);
    }

    /// <summary>Here he flies low and comes back before the first ring. In a dive or at full speed the plane breaks before its wheels touch the ground.</summary>
    [Theory]
    [InlineData(33, 110, "Sink at touch-down:")]
    [InlineData(8, 410, "Sink at touch-down:")]
    [InlineData(3, 410, "Speed: 1")]
    public void WhoBreaksHisPlaneOnTheRunwayHearsWhyAndRepeatsTheApproach(float dive, float speed, string reason)
    {
        // Sink is speed times the sine of the dive. 110 at 33 degrees gives about 60 and 410 at 8
        // degrees about 57, both over the limit of 30. 410 at 3 degrees gives only about 21, so
        // there the speed is named.
        TakeOffAndCrash(along: -1300, aside: -600, height: 150, dive, speed);
        Assert.Contains(reason, TextsOf("GuidePage"));

        Play(Until(() => BattleContext.Player.Exists()));
        Assert.Contains("Try the approach again", Player.Task);
    }

    [Theory]
    [InlineData(0)] // climbs steeply
    [InlineData(500)] // flies a circle
    public void WhoCrashesOnTheRunwayBeforeHeHasPassedItsEndFliesTheWholeRound(float aside)
    {
        TakeOffAndCrash(along: 0, aside, height: 900, dive: 33, speed: 110);
        Assert.Contains("Sink at touch-down:", TextsOf("GuidePage"));

        Play(Until(() => BattleContext.Player.Exists()));
        // The earlier crashes led back to the approach; this one must lead back to the take-off,
        // with a goal that isn't the end point.
        Assert.Equal("Shift Hold to take off.", Player.Task);
        Assert.False(Player.Goal!.GetComponent<FlyRoadPoint>()!.IsEndPoint);
    }

    /// <summary>Flies to a place near the runway, and then dives onto that.</summary>
    /// <param name="along">Metres along the runway, from its middle.</param>
    /// <param name="aside">Metres to its left.</param>
    void TakeOffAndCrash(float along, float aside, float height, float dive, float speed)
    {
        Play(player.Click("FlightPage", "TakeOffAndLanding"));
        Play(Until(() => Player.IsInBattle));
        ((ManualInput)Input.Source).Press(Key.LeftShift);
        // The plane has to have taken off by itself before it is moved, so that the round has
        // really begun.
        Play(Until(() => FightOperateController.Inst.PlaneInAir));

        var (airfield, plane) = (Landscape.Current!.Settings.Airfield!, BattleContext.Player!.GetComponent<FlyController>()!);
        // The airfield's coordinates give the place on the ground, and the height replaces Y. The
        // short step after it lets the game see the plane there.
        plane.Transform.Position = airfield.ToWorld(along, aside) with { Y = height };
        Engine.StepFor(0.1);
        // The drop over 300 m at the angle of the dive: 33 degrees gives about 195 m, 8 about 42
        // and 3 about 16. A straight path from there meets the ground at the marks, 670 m before
        // the runway's middle.
        var above = 300 * MathF.Tan(dive * Mathx.DegToRad); // 300 m before the runway's marks
        plane.Transform.SetPose(airfield.ToWorld(-970, 0) + new Vector3(0, above, 0), Mathx.Euler(dive, airfield.Heading, 0));
        plane.TakeControl(speed);
        // The crash itself is awaited; a plane that survived the touch-down would make this wait
        // fail.
        Play(Until(() => !BattleContext.Player.Exists()));
        Engine.StepFor(0.2);
    }
}
