/*
 * Plays the naval battle in the whole program, from the start-up to the result page. The
 * constructor starts a new player offline, clicks through to the naval card and returns once the
 * film page is up, so a test begins while the film runs. From there a test watches the film, skips
 * it with SkipFilm or breaks it off. It then lets the test pilot fight, or takes a short cut with
 * Hit and SinkAll, which deal damage directly. Progress is read from the shared BattleContext, the
 * scene's components and the texts on the pages, and Dispose fails a test that logged errors.
 */
using Zarn;
using Zarn.QX4;
using static QX4.Tests.Battle.Player;

namespace QX4.Tests.Battle;

/// <summary>The naval battle, from its card on the flight page.</summary>
public sealed class NavalTests : IDisposable
{
    readonly LogCapture log = new();
    readonly Player player;

    public NavalTests()
    {
        player = StartProgram(new ManualInput());
        Play(player.Click("MainPage", "Fly"));
        Engine.StepFor(0.5);
        // Seeded after the start-up and just before the click, so random numbers drawn earlier do
        // not shift those of the battle.
        Rng.Seed(1);
        Play(player.Click("FlightPage", "Naval"));
        Play(Until(() => IsInFilm));
    }

    static bool IsInFilm => PageMgr.IsPageActive("FilmPage");

    static bool HasResult => PageMgr.IsPageActive("ResultPage");

    /// <summary>
    /// Searched anew on every call: sunk ships drop out, and index 0 can be a different ship after
    /// the next group has come.
    /// </summary>
    static List<Warship> Ships => WorldObject.FindComponents<Warship>().FindAll(ship => ship.IsAlive);

    static List<UnitManager> EnemyPlanes => BattleContext.GetAllUnits().FindAll(unit => unit.Camp == Camp.Red && unit.UnitType == UnitType.Plane);

    public void Dispose()
    {
        // The capture is closed first because the assertion can throw, and nothing after it would
        // then run.
        log.Dispose();
        log.AssertNoErrors();
    }

    [Fact]
    public void TheTestPilotWatchesTheFilmAndWins()
    {
        Play(Until(() => TextsOf("FilmPage").Contains("last gun"), 20), framesPerSecond: 10);
        Play(player.Fight(() => HasResult, 520), framesPerSecond: 30);
        Engine.StepFor(0.5);
        // TextsOf joins the page's texts with a bar, so the escaped bar stands between a caption
        // and the figure that follows it.
        Assert.Matches(@"VICTORY.*NEW RECORD.*Ships sunk\|5 / 5", Result);
        Assert.InRange(Preferences.GetInt("Record_Naval_101_Stars"), 1, 3);
    }

    [Fact]
    public void APlayerWhoDoesNothingLosesSetsNoRecordAndFliesAgainWithoutTheFilm()
    {
        SkipFilm();
        // 520 s at 20 frames a second is at most about 10,400 steps.
        Play(Until(() => HasResult, 520), framesPerSecond: 20);
        Engine.StepFor(1);
        Assert.DoesNotContain("VICTORY", Result);
        Assert.False(Preferences.HasKey("Record_Naval_101_Figure"));

        Play(player.Click("ResultPage", "FlyAgain"));
        // A film that shows up also ends this wait, so the assertion below reports it at once
        // instead of a timeout.
        Play(Until(() => IsInFilm || (!HasResult && PageMgr.IsPageActive("HUDPage") && BattleContext.PlayerUnitManager.OrNull()?.IsAlive == true)));
        Assert.False(IsInFilm);
    }

    [Fact]
    public void TheBattleIsLostWhenTheCruiserArrives()
    {
        SkipFilm();
        BattleContext.PlayerUnitManager!.GodMode = 1;
        SinkAll();
        // The three ships of the first group are gone now, which gives the 3 in "3 / 5" below. The
        // next ships have to exist before their batteries can be marked.
        Play(Until(() => Ships.Count > 0));
        BattleContext.GetAllUnits().FindAll(unit => unit.IsGroundOrSeaUnit).ForEach(battery => battery.GodMode = 1);
        var start = Time.Now;

        // The limit of 160 s lies above the asserted window, so an arrival that is slightly late
        // fails with its time and not with a timeout.
        Play(Until(() => HasResult, 160), framesPerSecond: 10);
        Engine.StepFor(0.5);
        Assert.InRange(Time.Now - start, 150, 155);
        Assert.Matches(@"THE CRUISER GOT THROUGH.*Ships sunk\|3 / 5", Result);
    }

    [Fact]
    public void TheCarrierLaunchesTwoFightersThatFlyOnByThemselves()
    {
        SkipFilm();
        // Two groups have to be sunk one after the other before the carrier comes. Waiting for new
        // ships in between gives the second SinkAll something to hit.
        for (var task = 0; task < 2; task++)
        {
            SinkAll();
            Play(Until(() => Ships.Count > 0));
        }

        Play(Until(() => EnemyPlanes.Count == 2, 12));
        // Checked on the very frame on which the second fighter is counted, while it is still
        // within 100 m of the ship.
        Assert.InRange(Vector3.Distance(EnemyPlanes[1].Transform.Position, Ships[0].Transform.Position), 0, 100);

        // Each on its own: a fighter that has flown away may turn back over the carrier, or be shot down.
        var onDeck = EnemyPlanes;
        bool HasLeft(UnitManager plane) => !plane.Keeper!.OutOfControl && Vector3.Distance(plane.Transform.Position, Ships[0].Transform.Position) > 800;
        // The condition itself strikes off the fighters that have left, and one struck off stays
        // off even if it turns back. If the first leaves, one is removed and one remains, so the
        // wait goes on; when the second leaves, the list is empty and the wait ends.
        Play(Until(() => onDeck.RemoveAll(HasLeft) > 0 && onDeck.Count == 0, 15));
    }

    [Fact]
    public void ShipsWaitForThePlayerAndThenShowOneMarkerFromAfarAndTheirBatteriesFromNear()
    {
        Assert.All(Ships, ship => Assert.True(ship.OutOfControl));
        SkipFilm();
        Engine.StepFor(0.6);
        var battery = TargetRectMgr.Inst!.GetTargetRect(Ships[0].childrenUnitList[0].HashCode)!;
        // A marker counts as shown by its place, within 1000 units of its parent's origin, and not
        // by whether it is active.
        int ShipMarkers() => WorldObject.FindComponents<ShipTargetRect>().Count(marker => marker.Transform.LocalPosition.Length() < 1000);
        Assert.Equal((3, false), (ShipMarkers(), battery.WorldObject.ActiveSelf));

        // The fight only serves to bring the player near. Once the last ship is within 3700 m, the
        // three ship markers must have given way to the batteries' own.
        Play(player.Fight(() => Ships.TrueForAll(ship => Vector3.Distance(ship.Transform.Position, BattleContext.PlayerPosition) < 3700), 20));
        Assert.Equal((0, true), (ShipMarkers(), battery.WorldObject.ActiveSelf));
    }

    [Fact]
    public void AShipsMissileClimbsOutOfItsLauncherAndHitsAPlaneThatFliesStraight()
    {
        SkipFilm();
        // Without wingmen the player is the one blue unit left for the ships to shoot at.
        BattleContext.GetAllUnits().FindAll(unit => unit.Camp == Camp.Blue && !unit.IsMyself).ForEach(wingman => Hit(wingman, 10_000));
        Play(Until(() => BattleContext.GetMissileList().Count > 0, 30));
        var missile = BattleContext.GetMissileList().First();
        // The forward vector's Y is the sine of the climb angle, so 0.5 means at least 30 degrees.
        // The upper bound lies just over 1 to allow for rounding.
        Assert.InRange(missile.Transform.Forward.Y, 0.5f, 1.01f);
        Play(Until(() => BattleContext.PlayerUnitManager!.Action!.LastDamageSource == DamageSource.Missile));
    }

    [Fact]
    public void GunsThatTrackAndFireAllocateNothing()
    {
        SkipFilm();
        // Leaves the player and the cannon batteries, so the measured second holds little besides
        // the guns' own work.
        BattleContext.GetAllUnits().FindAll(unit => !unit.IsMyself && unit.UnitType != UnitType.CannonBattery).ForEach(unit => Hit(unit, 10_000));
        var guns = BattleContext.GetAllUnits().Select(unit => unit.Action).OfType<CannonBatteryAction>().ToList();
        foreach (var cannon in guns.Select(gun => gun.CannonProperty!)) // one long burst that misses
        {
            cannon.Distance = 9000;
            cannon.HotTime = 100;
            cannon.Speed = 3000;
            cannon.ColliderSize = 0;
        }

        Engine.StepFor(9);

        // Asserted before the measurement, since guns that are silent would prove nothing by
        // allocating nothing.
        Assert.All(guns, gun => Assert.True(gun.IsFiring));
        Assert.Equal(0, Garbage.Of(() => Engine.StepFor(1)));
    }

    [Fact]
    public void LeavingOrRestartingDuringTheFilmLeavesNothingBehind()
    {
        Play(Until(() => WorldObject.FindComponent<CGPlane>().Exists(), 20), framesPerSecond: 10);
        Play(player.Tap(Key.Escape));
        Play(player.Click("PausePage", "StartAgain"));
        // The old film's plane must be gone while the film page is back, which tells the restarted
        // film from the one that was broken off.
        Play(Until(() => !WorldObject.FindComponent<CGPlane>().Exists() && IsInFilm));
        // Anything left over from the first start would raise these counts above 3 ships and 9
        // units.
        Assert.Equal((3, 9), (Ships.Count, BattleContext.GetAllUnits().Count));

        Play(player.Tap(Key.Escape));
        Play(player.Click("PausePage", "Hangar"));
        Play(Until(() => PageMgr.IsPageActive("MainPage")));
        Assert.Equal((0, 0, false), (Ships.Count, BattleContext.GetAllUnits().Count, IsInFilm));
        // Run returns the script's results as an array, hence the comparison with a list of one.
        Assert.Equal([true], LunoEnvManager.Inst.Env.Run("return NavalBattleController == nil and not require('battle.Film').isRunning()"));
        Assert.Null(SwoopLocalPath.GetPath("BC"));
    }

    /// <summary>
    /// The player is named as the attacker.
    /// </summary>
    static void Hit(UnitManager unit, float damage) =>
        Game.CloudContainer.ApplyDamageByLua(unit.HashCode, (byte)DamageSource.Missile, 31, damage, HashCodeMgr.PlayerHashCode, 0, 0);

    /// <summary>
    /// FindAll makes a list of its own, so units that leave the battle while the damage is dealt do
    /// not disturb the loop.
    /// </summary>
    static void SinkAll() => BattleContext.GetAllUnits().FindAll(unit => unit.IsGroundOrSeaUnit).ForEach(battery => Hit(battery, 10_000));

    void SkipFilm()
    {
        // Enter ends the film, but the battle goes on only some frames later. Tests that deal
        // damage or count missiles rely on the enemies having been created by then.
        Play(player.Tap(Key.Enter));
        Play(Until(() => BattleMiscProxy.IsNavalBattleCreatedEnemyNPC));
    }
}
