/*
 * Follows two managers through scene changes while they talk through Messenger. Radio is placed by
 * the Boot scene and hears "call"; it answers with "answer", which Pilot hears. Both must survive
 * the change to Battle and a return to Boot, then be released once by Engine.Reset. Everything
 * they do is noted in the static calls list, which the test clears first.
 */
using Messegers;
using Zarn;

namespace QX4.Tests;

public class ManagerLifeTests
{
    static readonly List<string> calls = [];

    [Fact]
    public void ManagersMeetExchangeEventsOutliveTheirSceneAndEndOnce()
    {
        Engine.Reset();
        calls.Clear();
        TestContent.Use(
            ("scene/Boot.json", """{ "children": [{ "name": "Managers", "components": [{ "is": "DontDestroy" }, { "is": "Radio" }, { "is": "SqliteDatabaseMgr" }] }] }"""),
            ("scene/Battle.json", """{ "children": [] }"""));
        Enter("scene_Boot");
        // Pilot is in no scene, so reading Inst creates it and subscribes it. This has to happen
        // before the broadcast, or nobody would hear the answer.
        var (radio, pilot) = (Radio.Inst, Pilot.Inst);

        Enter("scene_Battle");
        Assert.Same(radio, Radio.Inst);
        Assert.Same(pilot, Pilot.Inst);
        Messenger<string>.Broadcast("call", "hello");
        Assert.Equal(["radio: hello", "pilot: over"], calls);

        Enter("scene_Boot"); // a second radio comes with the scene and is dropped
        Assert.Same(radio, Radio.Inst);
        Assert.Single(WorldObject.FindComponents<Radio>());

        Engine.Reset();
        // The first two entries are the messages. The rest are sorted, so the order of release is
        // left open, and the dropped second radio must add no entry.
        Assert.Equal(["pilot released", "radio released"], calls[2..].Order());
    }

    static void Enter(string scene)
    {
        Scenes.Load(scene);
        Engine.Step();
        Engine.Step();
    }

    sealed class Radio : MonoSingleton<Radio>
    {
        protected override void Construct() => Messenger<string>.AddListener("call", Hear);

        protected override void Release()
        {
            Messenger<string>.RemoveListener("call", Hear);
            calls.Add("radio released");
        }

        void Hear(string words)
        {
            calls.Add($"radio: {words}");
            Messenger.Broadcast("answer");
        }
    }

    sealed class Pilot : MonoSingletonAC<Pilot>
    {
        protected override void Construct()
        {
            // Without this, Pilot would go when Battle replaces Boot; Radio gets the same
            // protection from its DontDestroy component.
            Engine.Keep(WorldObject);
            Messenger.AddListener("answer", Answer);
        }

        protected override void Release() => calls.Add("pilot released");

        void Answer() => calls.Add("pilot: over");
    }
}
