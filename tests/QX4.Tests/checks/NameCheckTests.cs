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
