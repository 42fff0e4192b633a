/*
 * Plays animation clips on a small rig and checks the poses, the events and the loading from a
 * file. The player and the Caller sit on the root, while the clips move nodes below it that they
 * find by path, such as "Actor/Camera". Events name a method, which is looked up on the root's
 * components: "Hear" reaches the Caller, and "Play" reaches the player itself. Time passes through
 * Engine.StepFor.
 */
namespace OrrinEngine.Tests;

public class ClipTests : ContentFixture
{
    readonly ClipPlayer player;
    readonly Transform actor;
    readonly Caller caller;

    public ClipTests()
    {
        var rig = new WorldObject("rig");
        player = rig.AddComponent<ClipPlayer>();
        caller = rig.AddComponent<Caller>();
        actor = new WorldObject("Camera", new WorldObject("Actor", rig.Transform).Transform).Transform;
        // Starts away from zero, so that an axis the clip has no track for can be seen to keep its
        // 7.
        actor.LocalPosition = new Vector3(7, 7, 7);
    }

    [Fact]
    public void AClipMovesItsNodesAndLeavesTheLastPose()
    {
        player.AddClip(Clip(WrapMode.Once), "fly");
        Assert.False(player.Play("other"));
        Assert.True(player.Play("fly"));
        Engine.StepFor(0.5);
        Assert.Equal(0.5f, player["fly"]!.NormalizedTime, 0.02f);
        Assert.Equal(player["fly"]!.Time * 10, actor.LocalPosition.Y, 1e-4f);
        Assert.Equal(7, actor.LocalPosition.X);
        Engine.StepFor(0.7);
        Assert.False(player.IsPlaying);
        Assert.Equal(10, actor.LocalPosition.Y);
    }

    [Fact]
    public void APoseCanBeAppliedAtOnceWhileTheGameIsPaused()
    {
        Time.Scale = 0.00001f;
        player.Clip = Clip(WrapMode.Loop);
        player.Play();
        player[player.Clip.Name]!.NormalizedTime = 0.25f;
        // Applies the pose at once, without a step of the engine: a quarter of the way to 10 is
        // 2.5.
        player.Sample();
        Assert.Equal(2.5f, actor.LocalPosition.Y);
    }

    [Fact]
    public void EventsComeOncePerRound()
    {
        var clip = Clip(WrapMode.Loop);
        clip.Events.Add(new ClipEvent { Time = 0, Method = "Hear", Argument = "start" });
        clip.Events.Add(new ClipEvent { Time = 0.5f, Method = "Hear", Argument = "half" });
        player.AddClip(clip, "fly").Speed = 2;
        player.Play("fly");
        // At double speed 1.2 seconds are 2.4 rounds. The start comes at 0, 1 and 2, the half at
        // 0.5 and 1.5, and the one at 2.5 isn't reached.
        Engine.StepFor(1.2);
        Assert.Equal(["start", "half", "start", "half", "start"], caller.Heard);
    }

    [Fact]
    public void AnEventAtTheEndMayStartAnotherClipWhichMayRunBackwards()
    {
        var (there, back) = (Clip(WrapMode.Once), Clip(WrapMode.Once));
        there.Events.Add(new ClipEvent { Time = 1, Method = "Play", Argument = "back" });
        back.Events.Add(new ClipEvent { Time = 0.25f, Method = "Hear", Argument = "nearly home" });
        player.AddClip(there, "there");
        player.AddClip(back, "back").Speed = -1;
        player.Play("there");
        // The first clip ends after 1 second and starts the second, which runs from its end
        // backwards. After 0.6 seconds more it stands at 0.4, not yet at its event at 0.25.
        Engine.StepFor(1.6);
        Assert.Empty(caller.Heard);
        Engine.StepFor(0.6);
        Assert.Equal(["nearly home"], caller.Heard);
        Assert.Equal(0, actor.LocalPosition.Y);
    }

    [Fact]
    public void AClipIsReadFromItsFile()
    {
        // The keys are pairs of time and value, here with the later one first, so reading has to
        // sort them.
        Write("animation/Turn.json", """
            {
              "is": "AnimationClip",
              "wrap": "PingPong",
              "tracks": [{ "path": "Actor", "moves": "Rotation", "y": [[2, 90], [0, 0]] }],
              "events": [{ "time": 1, "method": "Hear", "argument": "half" }]
            }
            """);
        player.Clip = Assets.Load<AnimationClip>("animation_Turn").Asset;
        Assert.True(player.Play());
        Engine.StepFor(3.5);
        // After 3.5 seconds the clip is on its way back at 0.5, a quarter of its length. The
        // smooth curve gives 0.15625 there, times 90 is 14.06. The event at 1 was passed at 1 and
        // again at 3.
        Assert.Equal(14.06f, actor.Parent!.LocalEuler.Y, 1e-2f); // soft at both ends, and on its way back
        Assert.Equal(["half", "half"], caller.Heard);
    }

    /// <summary>
    /// Lasts one second and moves Y from 0 to 10, so Y is ten times the clip's time.
    /// </summary>
    static AnimationClip Clip(WrapMode wrap) => new()
    {
        Name = "clip",
        Wrap = wrap,
        Tracks = [new ClipTrack { Path = "Actor/Camera", Y = AnimationCurve.Linear(0, 0, 1, 10) }],
    };

    sealed class Caller : SceneBehaviour
    {
        public List<string> Heard = [];

        /// <summary>
        /// Called by its name from a clip's event, with the event's argument as text.
        /// </summary>
        void Hear(string text) => Heard.Add(text);
    }
}
