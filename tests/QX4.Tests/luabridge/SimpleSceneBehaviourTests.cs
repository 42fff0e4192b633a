/*
 * Attaches a small Lua class to a world object through SimpleSceneBehaviour and checks its
 * lifecycle calls, its movement and the errors of bad scripts. The Lua functions append their
 * names to Mover.log, and Heard reads that global back, so a whole order of calls is compared as
 * one string. The constructor resets the engine and makes a new plane before each test; nothing
 * runs afterwards until a test steps the engine itself.
 */
using Zarn;

namespace QX4.Tests.LuaBridge;

public class SimpleSceneBehaviourTests
{
    const string Script = """
        Mover = { log = '' }
        Mover.__index = Mover
        function Mover:new(worldObject) return setmetatable({ object = worldObject, speed = 2 }, self) end
        for _, name in ipairs { 'Awake', 'OnEnable', 'Start', 'OnDisable', 'OnDestroy' } do
            Mover[name] = function(self) Mover.log = Mover.log .. name .. ' ' end
        end
        function Mover:Update()
            local p = self.object.Transform.Position
            p.X = p.X + self.speed
            self.object.Transform.Position = p
        end
        """;

    readonly WorldObject plane;

    public SimpleSceneBehaviourTests()
    {
        Engine.Reset();
        plane = new WorldObject("plane");
    }

    static string? Heard => LunoEnvManager.Inst.Env.Get<string>("Mover.log");

    [Fact]
    public void AScriptMovesItsObjectEachFrame()
    {
        // The object is inactive while the component is added, so that luaScript and ClassName are
        // set before activation starts the script.
        plane.SetActive(false);
        var component = plane.AddComponent<SimpleSceneBehaviour>();
        (component.luaScript, component.ClassName) = (Script, "Mover");
        plane.SetActive(true);
        for (var i = 0; i < 3; i++) Engine.Step();

        // Three steps at speed 2 give 6, so Update already runs in the first step, together with
        // Start.
        Assert.Equal(6, plane.Transform.Position.X);
        Assert.Equal("Awake OnEnable Start ", Heard);

        Engine.Destroy(plane);
        Engine.Step();
        Assert.Equal("Awake OnEnable Start OnDisable OnDestroy ", Heard);
    }

    [Fact]
    public void ASceneCarriesItsScripts()
    {
        using var package = new ScriptPackage();
        package.WriteFile("scene/Sky.json", """
            { "children": [
                { "name": "Label" },
                { "name": "Plane", "components": [{ "is": "SimpleSceneBehaviour", "luaScript": "require 'Mover'", "ClassName": "Mover", "listObject": ["@Label"] }] }
            ] }
            """);
        package.Write(("Mover", Script + " function Mover:OnEnable() self.listObject[0].Name = 'seen' end"));
        Scenes.Load("scene_Sky");
        for (var i = 0; i < 3; i++) Engine.Step();

        Assert.True(WorldObject.Find("Plane")!.Transform.Position.X > 0);
        Assert.True(WorldObject.Find("seen").Exists());
    }

    [Fact]
    public void AComponentAddedLaterMissesNothing()
    {
        var component = plane.AddComponent<SimpleSceneBehaviour>();
        component.Init(Script, "Mover", true);
        var first = component.luaObject;
        // Repeating Init with the same arguments must keep the Lua object, or the state in it
        // would be lost.
        component.Init(Script, "Mover", true);
        Assert.Same(first, component.luaObject);

        component.DoAwake(true);
        Engine.Step();
        Assert.Equal("Awake OnEnable Start ", Heard);
    }

    /// <summary>
    /// The cases fail at successive stages: the text does not parse, the global is no table, the
    /// table has no constructor.
    /// </summary>
    [Theory]
    [InlineData("Mover = {", "chunk:1:")]
    [InlineData("Mover = 5", "The script defines no class \"Mover\".")]
    [InlineData("Mover = {}", "The class \"Mover\" has no function \"new\".")]
    public void ABadScriptTellsItsCaller(string script, string error)
    {
        var component = plane.AddComponent<SimpleSceneBehaviour>();
        Assert.StartsWith(error, Assert.Throws<LuaException>(() => component.Init(script, "Mover", false)).Message);
        // The component stays on the plane after the failed Init, and a frame must still pass
        // without an exception.
        Engine.Step();
    }
}
