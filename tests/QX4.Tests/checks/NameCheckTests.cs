using Zarn;

namespace QX4.Tests;

public class NameCheckTests
{
    const string Page = """{ "children": [{ "name": "Window", "children": [{ "name": "GoOn" }] }] }""";

    [Theory]
    [InlineData("CS.Zarn.TimeEx.PauseTime() self:OnClick('GoOn', f) LanguageManager:GetValue('Paused')", "")]
    [InlineData("-- CS.Nothing require 'nothing'\nlocal text = 'CS.Nothing' require('page.' .. name) self:SetText('Row' .. 1)", "")]
    [InlineData("\nCS.Zarn.TimeExx.PauseTim()", "2: There is no class or namespace \"CS.Zarn.TimeExx\" for scripts.")]
    [InlineData("local UI, Clock = CS.OrrinEngine, CS.Zarn.TimeEx\nx = 'a' .. Clock.PauseTim()", "2: TimeEx has no static member \"PauseTim\" for scripts.")]
    [InlineData("CS.OrrinEngine.Engine.Step()", "1: Engine has no static member \"Step\" for scripts.")]
    [InlineData("require 'battle.FlightKeyz'", "1: There is no module \"battle.FlightKeyz\".")]
    [InlineData("self:OnClick('GoOm', f)", "1: The template PausePage has no part \"GoOm\".")]
    [InlineData("LanguageManager:GetValue(on and 'Pauzed' or 'Paused')", "1: There is no text \"Pauzed\".")]
    public void AWrongNameInAScriptIsNamedWithItsLine(string script, string mistakes) =>
        Assert.Equal(mistakes, Check("lua/page/PausePage.lua", script));

    [Theory]
    [InlineData("ui_prefab/Other.json", "{\n \"name\": \"$Paused$ $rank_{0}$ $Pauzed$\" }", "2: There is no text \"Pauzed\".")]
    [InlineData("language/texts/b.json", """{ "Paused": { "en": "a", "de": "b" } }""", "1: \"Paused\" is also defined in language/texts/a.json.")]
    [InlineData("language/texts/b.json", """{ "Of": { "en": "a" } }""", "1: \"Of\" has no text in \"de\".")]
    [InlineData("language/texts/b.json", """{ "Of": { "en": "{0} {1}", "de": "{0} {2}" } }""", "1: \"Of\" has the placeholders [{0} {2}] in \"de\", but [{0} {1}] in \"en\".")]
    public void AWrongTextIsNamedWithItsLine(string path, string content, string mistakes) => Assert.Equal(mistakes, Check(path, content));

    [Theory]
    [InlineData("self.model.Title, self.model.Rows = 'a', { { Label = 1 } } function Page:Pick() end", "")]
    [InlineData("self.model.Title, self.model.Rows = 'a', { { Lable = 1 } } function Page:Pick() end -- Label", "ui_prefab/Row.json 2: The script of Shop has no \"Label\".")]
    [InlineData("self.model.Title, self.model.Rows = 'a', { { Label = 1 } } function Page:Pik() end", "ui_prefab/Row.json 1: The script of Shop has no \"Pick\".")]
    [InlineData("model.Title, model.Rows = 'a', { { Label = 1, Pick = f } }\nmodel.Titel = 'b'", "lua/page/Shop.lua 2: No binding of Shop shows \"Titel\".")]
    public void AWrongBindingPathIsNamedWithItsLine(string script, string mistake)
    {
        Engine.Reset();
        TestContent.Use(
            ("lua/page/Shop.lua", script),
            ("ui_prefab/Row.json", """
                { "components": [{ "is": "LuaOnClickBinding", "Path": "Pick" },
                  { "is": "VistaMultiTextBinding", "Paths": ["Label", "/Title"] }] }
                """),
            ("ui_prefab/Shop.json", """
                { "components": [{ "is": "RootModelView" }, { "is": "LuaPage" }, { "is": "VistaItemCollectionBinding", "Path": "Rows", "Template": "ui_prefab_Row" }],
                  "children": [{ "components": [{ "is": "RootModelView" }, { "is": "ActiveBinding", "Path": "OfAnotherModel" }] }] }
                """));
        var file = Assets.Package.Files.Single(file => file.Ending == ".lua");
        new BindingPathCheck().Check(file);
        Assert.Equal(mistake, string.Join('\n', file.Mistakes.Select(found => $"{found.File} {found.Line}: {found.Text.Split(" Names")[0]}")));
    }

    static string Check(string path, string content)
    {
        Engine.Reset();
        TestContent.Use(
            ("language/English.json", """{ "is": "Language", "Code": "en" }"""),
            ("language/German.json", """{ "is": "Language", "Code": "de" }"""),
            ("language/texts/a.json", """{ "Paused": { "en": "Paused", "de": "Pause" } }"""),
            ("ui_prefab/PausePage.json", Page),
            (path, content));
        var texts = new TextFileCheck();
        foreach (var file in Assets.Package.Files)
        {
            texts.Check(file);
            TextKeyCheck.Check(file);
            ScriptNameCheck.Check(file);
        }

        return string.Join('\n', Assets.Package.Files.SelectMany(file => file.Mistakes).Select(mistake => $"{mistake.Line}: {mistake.Text}"));
    }
}
