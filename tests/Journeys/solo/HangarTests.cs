/*
 * Visits the hangar as a new player and checks its hints, its camera, the fighter's rudders and
 * the ways through the pages by keyboard and gamepad. The constructor starts the program, waits
 * for the main page and keeps it in a field, in which the tests find the planes and buttons.
 * Devices are worked through the player, or directly through hands where an input must be held
 * over many frames. An error in the captured log fails a test at its disposal.
 */
using UIMark;
using Zarn;
using static QX4.Tests.Battle.Player;

namespace QX4.Tests.Battle;

/// <summary>A new player's first visit to the hangar.</summary>
public sealed class HangarTests : IDisposable
{
    readonly LogCapture log = new();
    readonly ManualInput hands = new();
    readonly Player player;
    readonly LuaPage page;

    public HangarTests()
    {
        player = StartProgram(hands);
        Play(Until(() => PageMgr.IsPageActive("MainPage")));
        Engine.StepFor(1.5f);
        page = (LuaPage)PageMgr.GetExistedPage("MainPage")!;
    }

    static Transform Eye => Camera.Main!.Transform;

    static Transform Hall => WorldObject.Find("Hangar")!.Transform;

    /// <summary>
    /// Counts the dots that are shown on planes not yet looked at.
    /// </summary>
    int NewPlanes => page.Find("Planes").WorldObject.GetComponentsInChildren<VistaMark>().Count(mark => mark.IsActive);

    public void Dispose()
    {
        log.Dispose();
        log.AssertNoErrors();
    }

    [Fact]
    public void GuideAndDotsGoOnceTheyAreSeen()
    {
        var planes = page.Find("Planes");
        // The plane that is shown at first counts as seen, so one dot is missing from the start.
        // The click on another takes away a second one, and the guide.
        Assert.Equal((true, planes.ChildCount - 1), (page.Find("Guide").WorldObject.ActiveSelf, NewPlanes));
        Play(player.Click(planes.Child(2)));
        Assert.Equal((false, planes.ChildCount - 2), (page.Find("Guide").WorldObject.ActiveSelf, NewPlanes));
        Assert.Equal("Scythe", page.Find("Name").GetComponent<Text>()!.text);
        Play(player.Click("MainPage", "Fly"));

        // Dropping the cached pages and loading the scene again builds a new page, so the guide
        // and dots can't just have kept their state. The page in the field is outdated from here
        // on.
        LunoEnvManager.Inst.Env.Run("PageCache:Unload()");
        Scenes.Load("scene_Level2");
        Engine.StepFor(1);
        var again = (LuaPage)PageMgr.GetExistedPage("MainPage")!;
        Assert.False(again.Find("Guide").WorldObject.ActiveSelf);
        Assert.Equal(4, again.Find("Planes").WorldObject.GetComponentsInChildren<VistaMark>().Count(mark => mark.IsActive));
    }

    [Fact]
    public void MouseKeysAndGamepadEachOrbitAndZoomWithinTheHall()
    {
        Play(player.Click(page.Find("Planes").Child(4))); // the largest fighter
        hands.MovePointerTo(Screen.Size / 2);
        var frame = 0;
        // Drags 10 to the left in each of the first 30 frames, and 2 vertically in all 90.
        AssertMoves(() => { hands.Press(MouseButton.Left); hands.MovePointerBy(new Vector2(frame++ < 30 ? -10 : 0, -2)); }, () => hands.Release(MouseButton.Left));
        AssertMoves(() => { hands.Press(Key.A); hands.Press(Key.W); }, () => { hands.Release(Key.A); hands.Release(Key.W); });
        AssertMoves(() => hands.Push(GamepadAxis.RightY, -1), () => hands.Push(GamepadAxis.RightY, 0));
        AssertMoves(() => hands.Push(GamepadAxis.RightX, -1), () => hands.Push(GamepadAxis.RightX, 0));
        AssertMoves(() => hands.TurnWheel(1), () => { });
        AssertMoves(() => hands.Press(Key.Q), () => hands.Release(Key.Q));
        AssertMoves(() => hands.Push(GamepadAxis.RightTrigger, 1), () => hands.Push(GamepadAxis.RightTrigger, 0));
        AssertMoves(() => hands.Press(Key.C), () => hands.Release(Key.C));
        // The drag above has used up the counter, and the double click needs it from 0.
        frame = 0;
        // Held in frames 0 to 3, released in 4 to 8, held again in 9 to 12 and released for the
        // rest.
        AssertMoves(() => (frame++ is < 4 or (>= 9 and < 13) ? (Action<MouseButton>)hands.Press : hands.Release)(MouseButton.Left), () => { }); // a double click

        Play(player.Click("MainPage", "Settings"));
        Engine.StepFor(1);
        var before = Eye.Position;
        // With the settings open, the key that turned the camera before must leave it practically
        // still.
        hands.Press(Key.A);
        Engine.StepFor(0.5f);
        Assert.InRange(Vector3.Distance(before, Eye.Position), 0, 0.1f);

        // Repeats an input for 90 frames and checks in each that the camera stays in the hall,
        // measured in the hall's own axes. The distance is taken straight from start to end, so an
        // orbit that came full circle would fail.
        static void AssertMoves(Action eachFrame, Action end)
        {
            var start = Eye.Position;
            for (var i = 0; i < 90; i++)
            {
                eachFrame();
                Engine.Step();
                Assert.True(Hall.InverseTransformPoint(Eye.Position) is { X: > -18 and < 18, Y: > 1 and < 9.5f }, "The camera has left the hall.");
            }

            end();
            // Lets the camera run out after the release, so that its movement doesn't count for
            // the next input.
            Engine.StepFor(0.5f);
            Assert.InRange(Vector3.Distance(start, Eye.Position), 2, 40);
        }
    }

    [Fact]
    public void NowAndThenTheFighterTriesItsRudders()
    {
        Play(player.Click(page.Find("Planes").Child(1)));
        Engine.StepFor(0.5f);
        var rudders = WorldObject.FindComponents<RudderAnimation>().Where(rudder => rudder.RudderType != RudderType.Spoiler).ToList();
        // Angles are taken as differences from 0, so that 355 degrees counts as 5 and not as a
        // wide deflection.
        Play(Until(() => rudders.Exists(rudder => MathF.Abs(Mathx.DeltaAngle(0, rudder.Transform.LocalEuler.X)) > 5 || MathF.Abs(Mathx.DeltaAngle(0, rudder.Transform.LocalEuler.Y)) > 5), 60));
        // The rudders must also return to rest, all at the same moment.
        Play(Until(() => rudders.TrueForAll(rudder => Mathx.Angle(rudder.Transform.LocalRotation, Quaternion.Identity) < 0.5f), 10));
    }

    [Fact]
    public void AFreeFlightHasTheChosenSmokeAndMayLand()
    {
        Play(player.Click(page.Find("Panel/Smokes").Child(4)));
        Play(player.Click("MainPage", "Fly"));
        Play(player.Click("FlightPage", "Coast"));
        RoomGame.Until(() => RoomGame.IsFlying);
        Play(player.Tap(Key.Z));
        var plane = BattleContext.Player!;
        // The smoke chosen as child 4 must be the only one that the plane carries.
        Assert.Equal([4], plane.GetComponent<PlayerPlaneAction>()!.ColorSmokeDic.Keys); // blue
        Assert.True(plane.GetComponent<TakeOffAndLandController>().Exists());
    }

    [Fact]
    public void AltAndEnterPressesNoButton()
    {
        hands.Press(Key.LeftAlt);
        Play(player.Tap(Key.Enter));
        Assert.False(PageMgr.IsPageActive("FlightPage"));
    }

    [Fact]
    public void GoingBackReturnsToTheCardThatWasChosen()
    {
        // Enter opens the flights, and two steps to the right lead to the card of the boss.
        Type(Key.Enter, Key.Right, Key.Right);
        var boss = EventSystem.Selected;
        Type(Key.Enter);
        Assert.True(PageMgr.IsPageActive("BossPage"));
        Type(Key.Escape);
        Assert.Same(boss, EventSystem.Selected);
        // Going back to the main page forgets the card: the flights then open with their first
        // selection.
        Type(Key.Escape, Key.Enter);
        Assert.Same(((LuaPage)PageMgr.GetExistedPage("FlightPage")!).FirstSelected!.WorldObject, EventSystem.Selected);
    }

    [Fact]
    public void ArrowKeysPassEveryControlSettingAndScrollToTheEnd()
    {
        Play(player.Click("MainPage", "Settings"));
        Engine.StepFor(1);
        Type(Key.Down, Key.Down, Key.Enter);
        var view = PageMgr.GetExistedPage("SettingsPage")!.WorldObject.GetComponentInChildren<ScrollRect>()!;
        var widgets = view.Content!.WorldObject.GetComponentsInChildren<Selectable>();
        widgets[0].Select();
        foreach (var next in widgets.Skip(1))
        {
            // One press has to lead to exactly the next widget in the order of the hierarchy,
            // without leaving any out.
            Type(Key.Down);
            Assert.Same(next.WorldObject, EventSystem.Selected);
        }

        // 0 is the lower end of the list, so the last widget has been scrolled into view.
        Assert.Equal(0, view.VerticalNormalizedPosition, 0.01f);
    }

    [Fact]
    public void ArrowKeysAndTheGamepadReachEveryButton()
    {
        Action[][] devices =
        [
            [.. new[] { Key.Left, Key.Right, Key.Up, Key.Down }.Select(key => (Action)(() => Play(player.Tap(key))))],
            [.. new[] { GamepadButton.Left, GamepadButton.Right, GamepadButton.Up, GamepadButton.Down }.Select(button => (Action)(() => player.Push(button)))],
        ];
        foreach (var moves in devices)
        {
            List<WorldObject> reached = [page.Find("Fly").WorldObject];
            // Widgets found on the way join the list and are tried in turn, so the search spreads
            // from one button to all that can be reached. An index is used because a foreach would
            // fail when the list grows.
            for (var i = 0; i < reached.Count; i++)
            {
                foreach (var move in moves)
                {
                    // Each direction has to start from the same widget, as the move before has
                    // changed the selection.
                    EventSystem.Selected = reached[i];
                    move();
                    if (!reached.Contains(EventSystem.Selected!)) reached.Add(EventSystem.Selected!);
                }
            }

            // What remains are widgets open to navigation to which no path leads.
            Assert.Empty(page.WorldObject.GetComponentsInChildren<Selectable>().Where(widget => widget.Navigable).Select(button => button.WorldObject).Except(reached));
        }
    }

    void Type(params Key[] keys)
    {
        foreach (var key in keys)
        {
            Play(player.Tap(key));
            // Gives a page time to open or close, so that the next key meets the new one.
            Engine.StepFor(0.6f);
        }
    }
}
