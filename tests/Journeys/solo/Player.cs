using System.Collections;
using Nexo;
using Zarn;

namespace QX4.Tests.Battle;

/// <summary>Plays with keys, mouse and gamepad only, by what the pages tell him. Each step of what he does is a frame.</summary>
sealed class Player(ManualInput hands)
{
    const float PixelsPerDegree = 3; // less than it takes, as with a careful hand

    string obeyed = "";

    public int Clicks { get; private set; }

    /// <summary>What the guide asks for: its keys, and its words.</summary>
    public static string Task => PageMgr.IsPageActive("GuidePage") && PageMgr.GetExistedPage("GuidePage")!.Transform.Find("Task")!.WorldObject is var task && task.ActiveSelf
        ? string.Join(' ', task.GetComponentsInChildren<Text>().Select(part => part.text))
        : "";

    /// <summary>The orange ring, or the runway once it has a marker.</summary>
    public static Transform? Goal => WorldObject.FindComponents<FlyRoadPoint>().Find(point => point._materialPool is [_, _, var next]
        ? point.WorldObject.GetComponentInChildren<MeshRenderer>()!.SharedMaterial == next
        : point.TargetRect!.WorldObject.ActiveSelf).OrNull()?.Transform;

    public static bool IsInBattle => BattlefieldMgr.Exist && GameRoomMgr.Inst.FinishLoadBattlefield && PageMgr.IsPageActive("GuidePage");

    /// <summary>Waits until the score has been counted up.</summary>
    public static string Result
    {
        get
        {
            var texts = "";
            while (texts != (texts = TextsOf("ResultPage"))) Engine.StepFor(0.1);
            return texts;
        }
    }

    static bool HasResult => PageMgr.IsPageActive("ResultPage");

    /// <summary>Starts the program as a new player does, and chooses to play offline.</summary>
    public static Player StartProgram(ManualInput hands)
    {
        Engine.Reset();
        Input.Source = hands;
        Scenes.Load("scene_Level0");
        var player = new Player(hands);
        Play(player.Click("PopPageAgreement", "Accept"));
        Play(player.Click("LoginPage", "PlayOffline"));
        return player;
    }

    public static string TextsOf(string page) =>
        string.Join('|', PageMgr.GetExistedPage(page)!.WorldObject.GetComponentsInChildren<Text>().Select(part => part.text));

    public static void Play(IEnumerable frames)
    {
        foreach (var _ in frames) Engine.Step();
    }

    /// <summary>Plays at a lower frame rate: for long stretches in which only the outcome matters.</summary>
    public static void Play(IEnumerable frames, int framesPerSecond)
    {
        foreach (var _ in frames) Engine.Step(1.0 / framesPerSecond);
    }

    public static IEnumerable Until(Func<bool> isDone, float seconds = 10)
    {
        for (var end = Time.UnscaledNow + seconds; !isDone();)
        {
            if (Time.UnscaledNow > end) throw new TimeoutException($"Waited in vain in {Scenes.Active.Name}, asked for \"{Task}\".");
            yield return null;
        }
    }

    /// <summary>Waits until the button's page has come in, and a moment longer if it ignores the fight's last presses.</summary>
    public IEnumerable Click(string page, string button)
    {
        foreach (var frame in Until(() => PageMgr.IsPageActive(page) && PageMgr.GetExistedPage(page)!.IsFinishedBringIn)) yield return frame;
        foreach (var frame in Until(() => ((LuaPage)PageMgr.GetExistedPage(page)!).Script!.Get<AnswerGuard?>("guard") is not { LetsThrough: false })) yield return frame;
        foreach (var frame in Click(((LuaPage)PageMgr.GetExistedPage(page)!).Find(button))) yield return frame;
    }

    /// <summary>Whatever is there, ready or not.</summary>
    public IEnumerable Click(Transform place)
    {
        var middle = place.TransformPoint(new Vector3(((RectTransform)place).Rect.Center, 0));
        var point = place.WorldObject.GetComponentInParent<Canvas>()!.Camera!.WorldToScreenPoint(middle);
        hands.MovePointerTo(new Vector2(point.X, point.Y));
        yield return null;
        hands.Press(MouseButton.Left);
        yield return null;
        hands.Release(MouseButton.Left);
        yield return null;
        Clicks++;
    }

    public IEnumerable Tap(Key key)
    {
        hands.Press(key);
        yield return null;
        hands.Release(key);
        yield return null;
    }

    /// <summary>Presses a button of the gamepad, and waits for what follows.</summary>
    public void Push(GamepadButton button)
    {
        hands.Press(button);
        Engine.Step();
        hands.Release(button);
        Engine.StepFor(0.8);
    }

    /// <param name="isInAHurry">Speeds up where the guide advises it.</param>
    public IEnumerable FlyRingCourse(bool isInAHurry = false)
    {
        foreach (var frame in Until(() => HasResult, 120))
        {
            Hold(Key.LeftShift, isInAHurry && Task.StartsWith("Shift", StringComparison.Ordinal));
            if (Task != obeyed && (obeyed = Task) is [_, ' ', ..])
                foreach (var held in Tap(Enum.Parse<Key>(obeyed[..1])))
                    yield return held;

            if (Goal.OrNull() is { } ring) SteerAt(ring.Position);
            yield return frame;
        }

        Hold(Key.LeftShift, false);
    }

    /// <param name="aside">Metres to the right of the runway's marker that he aims at.</param>
    /// <param name="isInAHurry">Comes in without slowing down.</param>
    public IEnumerable FlyRound(float aside = 0, bool isInAHurry = false)
    {
        Vector3? spot = null;
        foreach (var frame in Until(() => HasResult || !BattleContext.Player.Exists(), 120))
        {
            Hold(Key.LeftShift, Task.StartsWith("Shift", StringComparison.Ordinal));
            Hold(Key.LeftControl, !isInAHurry && Task.StartsWith("Ctrl", StringComparison.Ordinal));
            if (Goal.OrNull() is { } goal && goal.GetComponent<FlyRoadPoint>()!.IsEndPoint) spot ??= goal.Position + goal.Right * aside + goal.Forward * 60;
            if ((spot ?? Goal.OrNull()?.Position) is { } place && FightOperateController.Inst.PlaneInAir) SteerAt(place);
            yield return frame;
        }

        Hold(Key.LeftControl, false);
    }

    /// <summary>Does what each lesson asks for, and leaves the chase and the shooting to the test pilot.</summary>
    /// <param name="evades">False flies straight on where a missile is to be evaded.</param>
    public IEnumerable FlyTutorial(bool evades = true)
    {
        var pilot = new TestPilot(hands);
        foreach (var frame in Until(() => HasResult, 240))
        {
            var task = Task;
            pilot.SavesMissiles = !task.Contains("Fire a missile");
            if (task.Contains("red marker") || task.Contains("Fire a missile") || task.Contains("cannon")) pilot.Step();
            else pilot.LetGo();

            // Newcomers climb above the AI pilots' ceiling while they fly straight on.
            if (task.Contains("enemy is behind")) BattleContext.Player!.Transform.Position = BattleContext.Player.Transform.Position with { Y = 4500 };

            Hold(Key.X, task.StartsWith("X ", StringComparison.Ordinal));
            Hold(Key.D, evades && task.StartsWith("A D ", StringComparison.Ordinal));
            Hold(Key.C, task.StartsWith("C ", StringComparison.Ordinal) && Time.FrameCount % 60 == 0);
            yield return frame;
        }
    }

    public IEnumerable Fight(Func<bool> isDone, float seconds = 240)
    {
        var pilot = new TestPilot(hands);
        foreach (var frame in Until(isDone, seconds))
        {
            pilot.Step();
            yield return frame;
        }

        pilot.LetGo();
    }

    void Hold(Key key, bool isDown)
    {
        if (isDown) hands.Press(key);
        else hands.Release(key);
    }

    /// <summary>Moves the aim mark towards a place.</summary>
    void SteerAt(Vector3 place)
    {
        if (!BattleContext.Player.Exists()) return;
        var plane = BattleContext.Player.GetComponent<FlyController>()!;
        var input = (DesktopInputSystem)plane.inputSystem;
        var (way, view) = (Vector3.Normalize(place - plane.Transform.Position) - input.Aim.Direction, plane.cameraTrans);
        hands.MovePointerBy(new Vector2(Vector3.Dot(way, view.Right), Vector3.Dot(way, view.Up)) * Mathx.RadToDeg * PixelsPerDegree);
    }
}
