using UIBinding;
using Zarn;

namespace QX4.Tests.UI;

/// <summary>A Lua page made from a test's own template.</summary>
/// <remarks>Scripts have <c>page</c>, its <c>model</c>, its child <c>it</c> and <c>get(class)</c>. The command "Note" adds its arguments to <c>calls</c>.</remarks>
sealed class ScriptedPage : IDisposable
{
    /// <summary>A list item that shows its "Name" and has the command "Pick".</summary>
    const string Row = """
        { "components": [{ "is": "RectTransform", "size": [300, 100] }, { "is": "Text" }, { "is": "Button" },
          { "is": "VistaTextBinding", "Path": "Name" }, { "is": "VistaOnClickBinding", "Path": "Pick", "ClickInterval": 0 }] }
        """;

    static readonly string[] scripts = ["lua/page/Page.lua", "lua/page/Model.lua"];

    static readonly string[] pictures =
        ["sprite/Star", "sprite/Avatar_1002", "sprite/Avatar_Box_1001", "sprite/Avatar_Box_1003", "sprite/Team_B_03", "sprite/Team_F_07", "sprite/D2_D", "sprite/D2_5", "sprite/D7_D", "texture/Star"];

    readonly LogCapture log = new();

    /// <param name="components">Those of the page's child "It", after its rect.</param>
    /// <param name="children">The children of "It".</param>
    public ScriptedPage(string components, string children = "", params (string Path, string Text)[] files)
    {
        Engine.Reset();
        Borrow("ui/sprite/Star.png", pictures.Select(name => $"ui/{name}.png"));
        foreach (var file in Assets.Package.Files.Where(file => scripts.Contains(file.Path) || file.Key is "font_RobotoCondensed-Medium" or "font_RobotoCondensed-Bold")) Borrow(file.Path, [file.Path]);
        TestContent.Use(
        [
            ("lua/page/TestPage.lua", "return require('page.Page'):extend('TestPage')"),
            ("ui_prefab/Row.json", Row),
            ("ui_prefab/TestPage.json", $$"""
                { "components": [{ "is": "RectTransform" }, { "is": "Canvas", "Mode": "Overlay" }, { "is": "RootModelView" }, { "is": "LuaPage" }],
                  "children": [{ "name": "It", "components": [{ "is": "RectTransform", "size": [300, 200] }, {{components}}], "children": [{{children}}] }] }
                """),
            .. files,
        ]);
        Input.Source = Hands;
        PageMgr.PageLoader = VistaItemCollectionBinding.PrefabLoader = Loader.UIPrefabLoader;
        (VistaImageBinding.SpriteLoader, VistaRawImageBinding.TextureLoader) = (Loader.SpriteLoader, Loader.TextureLoader);
        Page = Engine.Instantiate(Loader.UIPrefabLoader("TestPage")!).GetComponent<LuaPage>()!;
        It = (RectTransform)Page.Find("It");
        LunoEnvManager.Inst.Env.Set("page", Page.Script);
        LunoEnvManager.Inst.Env.Set("it", It);
        Run("""
            model, UI, Vector2, Vector3 = page.model, CS.OrrinEngine, CS.System.Numerics.Vector2, CS.System.Numerics.Vector3
            function get(class) return it.WorldObject:GetComponentInChildren(class, true) end
            calls = ''
            function page:Note(...) calls = calls .. '(' .. table.concat({ ... }, ' ') .. ')' end
            """);
    }

    public ManualInput Hands { get; } = new();

    public LuaPage Page { get; }

    public RectTransform It { get; }

    public string Errors => string.Join('\n', log.Lines.Where(line => line.StartsWith("Error")));

    /// <summary>The visible texts on and below "It".</summary>
    public string Texts => string.Join(' ', It.WorldObject.GetComponentsInChildren<Text>().Select(label => label.text));

    public T Get<T>() where T : Component => It.WorldObject.GetComponentInChildren<T>(includeInactive: true)!;

    /// <summary>Presses on the middle of the screen, where "It" is, for a time.</summary>
    public void Hold(double seconds)
    {
        Hands.MovePointerTo(new Vector2(Screen.Width, Screen.Height) / 2);
        Engine.Step();
        Hands.Press(MouseButton.Left);
        Engine.StepFor(seconds);
    }

    public void Release()
    {
        Hands.Release(MouseButton.Left);
        Engine.StepFor(0.05);
    }

    public void Run(string script) => LunoEnvManager.Inst.Env.Run(script);

    public string? Eval(string expression)
    {
        Run($"result = tostring({expression})");
        return LunoEnvManager.Inst.Env.Get<string>("result");
    }

    public void Dispose()
    {
        log.Dispose();
        Engine.Reset();
    }

    /// <summary>Copies a file of the game's package to where <see cref="TestContent"/> keeps the test's.</summary>
    static void Borrow(string path, IEnumerable<string> copies)
    {
        var bytes = Assets.Package.Files.First(file => file.Path == path).ReadBytes();
        foreach (var copy in copies.Select(copy => Path.Combine(Host.DataFolder, "content", copy)))
        {
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.WriteAllBytes(copy, bytes);
        }
    }
}
