using UIBinding;
using Zarn;

namespace QX4.Tests.UI;

/// <summary>A Lua page made from a test's own template. Scripts see it as <c>page</c> and its model as <c>model</c>.</summary>
sealed class ScriptedPage : IDisposable
{
    /// <summary>A list item that shows its "Name" and has the command "Pick".</summary>
    const string Row = """
        { "components": [{ "is": "RectTransform", "size": [300, 100] }, { "is": "Text" }, { "is": "Button" },
          { "is": "VistaTextBinding", "Path": "Name" }, { "is": "VistaOnClickBinding", "Path": "Pick", "ClickInterval": 0 }] }
        """;

    static readonly string[] Scripts = ["lua/page/Page.lua", "lua/page/Model.lua"];

    readonly LogCapture log = new();

    /// <param name="components">Those of the page's child "It", after its rect.</param>
    /// <param name="children">The children of "It".</param>
    public ScriptedPage(string components, string children = "", params (string Path, string Text)[] files)
    {
        Engine.Reset();
        TestContent.Use(
        [
            .. Assets.Package.Files.Where(file => Scripts.Contains(file.Path)).Select(file => (file.Path, file.ReadText())),
            ("lua/page/TestPage.lua", "return require('page.Page'):extend('TestPage')"),
            ("ui_prefab/Row.json", Row),
            ("ui_prefab/TestPage.json", $$"""
                { "components": [{ "is": "RectTransform" }, { "is": "Canvas" }, { "is": "RootModelView" }, { "is": "LuaPage" }],
                  "children": [{ "name": "It", "components": [{ "is": "RectTransform", "size": [300, 200] }, {{components}}], "children": [{{children}}] }] }
                """),
            .. files,
        ]);
        PageMgr.PageLoader = VistaItemCollectionBinding.PrefabLoader = Loader.UIPrefabLoader;
        VistaImageBinding.SpriteLoader = name => new Sprite(Texture2D.White) { Name = name };
        Page = Engine.Instantiate(Loader.UIPrefabLoader("TestPage")!).GetComponent<LuaPage>()!;
        It = (RectTransform)Page.Find("It");
        LunoEnvManager.Inst.Env.Set("page", Page.Script);
        Run("model, Vector2, Vector3 = page.model, CS.System.Numerics.Vector2, CS.System.Numerics.Vector3");
    }

    public LuaPage Page { get; }

    public RectTransform It { get; }

    public IEnumerable<string> Errors => log.Lines.Where(line => line.StartsWith("Error"));

    /// <summary>The visible texts on and below "It".</summary>
    public string Texts => string.Join(' ', It.WorldObject.GetComponentsInChildren<Text>().Select(label => label.text));

    public T Get<T>() where T : Component => It.WorldObject.GetComponentInChildren<T>(includeInactive: true)!;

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
}
