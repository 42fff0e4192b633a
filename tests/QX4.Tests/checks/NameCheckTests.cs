/*
 * Checks the content checks: each test puts a small package in place with TestContent.Use, runs
 * one or more checks over its files and compares the mistakes they leave in file.Mistakes.
 * Expected texts have the form "line: message", one per line, and an empty text means that nothing
 * may be reported. Many cases hold right and wrong names side by side, so they also guard against
 * false alarms. The static Check runs four checks together over a package with two languages, one
 * text and one page; the other tests build their own package.
 */
using System.Text;
using Zarn;

namespace QX4.Tests;

public class NameCheckTests
{
    /// <summary>
    /// The parts that OnClick may name. Check stores it as PausePage.json, and the script cases use
    /// the path of PausePage.lua, which ties the two together.
    /// </summary>
    const string Page = """{ "children": [{ "name": "Window", "children": [{ "name": "GoOn" }] }] }""";

    /// <summary>
    /// Names inside comments and plain strings do not count, and a name joined from pieces passes
    /// because its value is not known. Names are followed through local aliases, through each
    /// outcome of "and" and "or", and through a local function that hands its key on:
    /// words('Pauzed', 1) is reported where it is called. Page and sound names are looked up with
    /// their prefix, so 'horn' is missed as "audio_horn". A script of comments alone counts as
    /// empty.
    /// </summary>
    [Theory]
    [InlineData("CS.Zarn.TimeEx.PauseTime() self:OnClick('GoOn', f) LanguageManager:GetValue('Paused')", "")]
    [InlineData("-- CS.Nothing require 'nothing'\nlocal text = 'CS.Nothing' require('page.' .. name) self:SetText('Row' .. 1)", "")]
    [InlineData("\nCS.Zarn.TimeExx.PauseTim()", "2: There is no class or namespace \"CS.Zarn.TimeExx\" for scripts.")]
    [InlineData("local UI, Clock = CS.OrrinEngine, CS.Zarn.TimeEx\nx = 'a' .. Clock.PauseTim()", "2: TimeEx has no static member \"PauseTim\" for scripts.")]
    [InlineData("CS.OrrinEngine.Engine.Step()", "1: Engine has no static member \"Step\" for scripts.")]
    [InlineData("require 'battle.FlightKeyz'", "1: There is no module \"battle.FlightKeyz\".")]
    [InlineData("self:OnClick('GoOm', f)", "1: The template PausePage has no part \"GoOm\".")]
    [InlineData("LanguageManager:GetValue(on and 'Pauzed' or 'Paused')", "1: There is no text \"Pauzed\".")]
    [InlineData("Guide.ask('Pauzed', nil, 7)", "1: There is no text \"Pauzed\".")]
    [InlineData("rows = { fight:Row('Paused', 1),\nfight:Row('Pauzed', 'x') }", "2: There is no text \"Pauzed\".")]
    [InlineData("fight:Earn('Pauzed', 5) fight:Earn('Task' .. number, 5)", "1: There is no text \"Pauzed\".")]
    [InlineData("return { title = isWon and 'Paused' or isDraw and (a or b) and 'Pauzed' or 'Paused', note = 'x' }", "1: There is no text \"Pauzed\".")]
    [InlineData("local function words(key, ...) return LanguageManager:GetValue(key, ...) end\nreturn words 'Paused' .. words('Pauzed', 1)", "2: There is no text \"Pauzed\".")]
    [InlineData("Film.play { captions = { 'Paused',\n'Pauzed' } }", "2: There is no text \"Pauzed\".")]
    [InlineData("luaPageMgr:ShowPopPage('PausePage') luaPageMgr:Hide('PauzePage')", "1: There is no \"ui_prefab_PauzePage\".")]
    [InlineData("CS.Zarn.Loader.PrefabLoader('ui_prefab_' .. name) CS.Zarn.Loader.AudioClipLoader('horn')", "1: There is no \"audio_horn\".")]
    [InlineData("ConfirmPage:Warn('Paused', 'Pauzed', f)", "1: There is no text \"Pauzed\".")]
    [InlineData("-- To do\n", "1: The script is empty.")]
    public void AWrongNameInAScriptIsNamedWithItsLine(string script, string mistakes) =>
        Assert.Equal(mistakes, Check("lua/page/PausePage.lua", script));

    /// <summary>
    /// A name is known if it is assigned, is a parameter or a local in scope, or comes with Lua or
    /// the game; the name passed to extend counts as defined too. The loop's "last" is out of scope
    /// after "end", so its later use is reported. A function that is tested before it is called may
    /// be missing. Fields are reported only when they resemble a known one: "secnds" is, but
    /// "point", "Seconds" and "teams" pass, as does the unread "weight".
    /// </summary>
    [Theory]
    [InlineData("Shared = { go = 1 } local function f(Own, ...) return Own, ... end return f(Shared), math.floor(2), _G", "")]
    [InlineData("local class = Page:extend('ShopPage') Page = 1 return ShopPage, BattleManager, function() return class end", "1: Nothing has a function \"extend\".")]
    [InlineData("if film.onEnd then film.onEnd() end film = { onStart = 1 } film.onStart()", "")]
    [InlineData("for i = 1, 2 do local last = i end\nreturn last", "2: Nothing defines \"last\".")]
    [InlineData("local t = {}\nfunction t:Earn() return Pionts end t:Eran() ('x'):uper()", "2: Nothing defines \"Pionts\".\n2: Nothing has a function \"Eran\".\n2: Nothing has a function \"uper\".")]
    [InlineData("local t = { seconds = 1, points = 2 }\nreturn t.secnds, t.point, t.Seconds, t.teams", "2: Nothing sets \"secnds\". Is it \"seconds\"?")]
    [InlineData("local function fly(plane) return plane.heading, plane.speed end fly { heading = 1, speed = 2 }\nfly { haeding = 1, weight = 3 }", "2: Nothing reads \"haeding\". Is it \"heading\"?")]
    public void ANameThatNothingDefinesIsNamedWithItsLine(string script, string mistakes)
    {
        Engine.Reset();
        TestContent.Use(("lua/a.lua", script));
        // Single also proves that the package holds this one script, so nothing else can define
        // the name that the case expects to be missing.
        var file = Assets.Package.Files.Single();
        new UnknownNameCheck().Check(file);
        Assert.Equal(mistakes, TextOf(file.Mistakes));
    }

    [Fact]
    public void ADamagedFileDoesNotKeepTheOthersFromBeingChecked()
    {
        Engine.Reset();
        // Two files cannot be parsed: one script ends inside a bracket, and the account texts end
        // inside a string. The mistake in "a" must be found all the same.
        TestContent.Use(("lua/a.lua", "return Pionts"), ("lua/damaged.lua", "return ("), ("zarnid_res/English.json", "{ \"Login\": \"Log"));
        var file = Assets.Package.Files.Single(file => file.Name == "a");
        new UnknownNameCheck().Check(file);
        Assert.Equal("1: Nothing defines \"Pionts\".", TextOf(file.Mistakes));
        Assert.True(new AccountTextCheck().Has("Login"), "With no text to compare with, none counts as missing.");
    }

    /// <summary>Lua reaches these by other instructions.</summary>
    [Fact]
    public void GlobalsBehindHundredsOfConstantsAreFoundToo()
    {
        var script = $"local t = {{ {string.Join(", ", Enumerable.Range(0, 300).Select(i => $"'text{i}'"))} }}\nLate = t";
        Assert.Equal([new LuaGlobals.Use("Late", 2, IsAssigned: true)], LuaGlobals.In(Encoding.UTF8.GetBytes(script)));
    }

    /// <summary>
    /// An entry's "script" chooses the module, while "name" chooses the picture and the two texts.
    /// So script = 'Dule' misses only the module, and name = 'Dule' with script = 'Duel' misses the
    /// picture, the text and the story.
    /// </summary>
    [Theory]
    [InlineData("name = 'Duel', mode = 1, terrain = 2", "")]
    [InlineData("name = 'Duel', mode = 1, terain = 2", "2: No script reads \"terain\" of a mode's entry.")]
    [InlineData("name = 'Duel', mode = nil, script = 'Dule'", "2: The mode \"Duel\" names no game mode.\n2: The mode \"Duel\" needs \"battle.modes.Dule.lua\".")]
    [InlineData("name = 'Dule', mode = 1, script = 'Duel'", """
        2: The mode "Dule" needs "ui_texture_flight_Dule".
        2: The mode "Dule" needs the text "Dule".
        2: The mode "Dule" needs the text "DuleStory".
        """)]
    public void AWrongEntryOfTheModeListIsNamedWithItsLine(string entry, string mistakes)
    {
        Engine.Reset();
        TestContent.Use(
            ("language/English.json", """{ "is": "Language", "Code": "en" }"""),
            ("language/texts/a.json", """{ "Duel": { "en": "Duel" }, "DuelStory": { "en": "One against one" } }"""),
            ("lua/battle/Modes.lua", $"return {{ rows = {{ {{\n{{ {entry} }} }} }} }}"),
            ("lua/battle/Flight.lua", "local entry = require('battle.Modes').rows[1] return entry.name, entry.mode, entry.terrain, entry.script"),
            ("lua/battle/modes/Duel.lua", "return {}"),
            ("ui/texture/flight/Duel.jpg", ""));
        var file = Assets.Package.Files.Single(file => file.Name == "Modes");
        ModeListCheck.Check(file);
        Assert.Equal(mistakes, TextOf(file.Mistakes));
    }

    [Theory]
    [InlineData("Bus.AddListener('MovieCameraAnimFinishClip', f) Bus.AddListener_G1(Int, 'DramaAnimEvt', f) LuaMessenger:AddListener(name, f)", "")]
    [InlineData("Bus.AddListener('MovieCameraAnimFinished', f)\nBus.AddListener_G1(Int, 'DramaAnim', function(cue) end)", "1: Nothing broadcasts \"MovieCameraAnimFinished\".\n2: Nothing broadcasts \"DramaAnim\".")]
    [InlineData("local Shop = { Opened = 'ShopOpened', Closed = 'ShopClosed' } Bus.Broadcast(Shop.Opened)\nLuaMessenger:AddListener(Shop.Opened, f)\nLuaMessenger:AddListener(Shop.Closed, f)", "3: Nothing broadcasts \"ShopClosed\".")]
    [InlineData("local Opened, Closed = 'MSG_ClickTerritory', 'MSG_Closed'\nBus.AddListener(Opened, f)\nBus.AddListener(Closed, f)", "3: Nothing broadcasts \"MSG_Closed\".")]
    [InlineData("local all = { [MessengerName.MSG_UnitDestroy] = f,\n[MessengerName.MSG_MoneyUpdate] = f } for name, f in pairs(all) do LuaMessenger:AddListener(name, f) end", "2: Nothing broadcasts \"MoneyUpdate\".")]
    public void AnEventThatNothingBroadcastsIsNamedWithItsLine(string script, string mistakes)
    {
        Engine.Reset();
        TestContent.Use(("lua/a.lua", script));
        var file = Assets.Package.Files.Single();
        new EventNameCheck().Check(file);
        Assert.Equal(mistakes, TextOf(file.Mistakes));
    }

    [Fact]
    public void AMethodThatTheGameServerLacksIsNamedWithItsLine()
    {
        Engine.Reset();
        TestContent.Use(("lua/a.lua", "Client.Request('UpdateUserProfile') Client.RequestLua('TeamLogic:JoinTeam', 5)\nClient.Request('UpdateProfile')\nself:Ask('TeamLogic:Join', 5)"));
        var file = Assets.Package.Files.Single();
        new ServerMethodCheck().Check(file);
        Assert.Equal("2: The game server has no method \"UpdateProfile\".\n3: The game server has no method \"TeamLogic:Join\".", TextOf(file.Mistakes));
    }

    [Fact]
    public void APilotOrSkillThatNoTableHasIsNamedWithItsLine()
    {
        Engine.Reset();
        TestContent.Use(
            ("config/pilotCfgData.json", """{ "1001": { "ExclusiveSkill": 2001 } }"""),
            ("config/pilotSkillCfgData.json", """{ "2001": { "TriggerId": 102 }, "2002": { "TriggerId": 132 } }"""),
            ("lua/profile/Pilots.lua", "return { all = {\n{ id = 1001, skills = { 2001, 2002 } },\n{ id = 1002, skills = { 2002, 2003 } } } }"));
        var file = Assets.Package.Files.Single(file => file.Ending == ".lua");
        PilotListCheck.Check(file);
        Assert.Equal("3: There is no pilot 1002.\n3: There is no skill 2003.", TextOf(file.Mistakes));
    }

    /// <summary>
    /// Text keys stand between dollar signs, and one with a placeholder such as rank_{0} is
    /// skipped. In the sound list a key that starts with // is ignored, "none" means no sound, and
    /// the name ends at the comma: "bel,0.5" looks for audio_bel. A text must be defined in one
    /// file only, exist in every language of the package and use the same placeholders as the
    /// English one.
    /// </summary>
    [Theory]
    [InlineData("ui_prefab/Other.json", "{\n \"name\": \"$Paused$ $rank_{0}$ $Pauzed$\" }", "2: There is no text \"Pauzed\".")]
    [InlineData("audio/AudioConfig.json", "{ \"// horn\": 1, \"Horn\": \"none\",\n \"Bell\": \"bel,0.5\" }", "2: There is no \"audio_bel\".")]
    [InlineData("language/texts/b.json", """{ "Paused": { "en": "a", "de": "b" } }""", "1: \"Paused\" is also defined in language/texts/a.json.")]
    [InlineData("language/texts/b.json", """{ "Of": { "en": "a" } }""", "1: \"Of\" has no text in \"de\".")]
    [InlineData("language/texts/b.json", """{ "Of": { "en": "{0} {1}", "de": "{0} {2}" } }""", "1: \"Of\" has the placeholders [{0} {2}] in \"de\", but [{0} {1}] in \"en\".")]
    public void AWrongTextIsNamedWithItsLine(string path, string content, string mistakes) => Assert.Equal(mistakes, Check(path, content));

    /// <summary>
    /// Paths are compared in both directions: what a prefab binds must occur in the page's script,
    /// and what the script puts into the model must be bound somewhere. A word in a comment does
    /// not count, as the trailing "-- Label" shows. "Pick" may be a function of the page or a field
    /// of the row.
    /// </summary>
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
        // The file is part of the comparison because a mistake found while checking the script can
        // lie in a prefab. The message is cut at " Names", so the hint after it may change without
        // breaking the cases.
        Assert.Equal(mistake, string.Join('\n', file.Mistakes.Select(found => $"{found.File} {found.Line}: {found.Text.Split(" Names")[0]}")));
    }

    /// <summary>
    /// Puts the given file beside four fixed ones and returns the mistakes of the whole package, so
    /// the fixed files must themselves stay free of mistakes. A case in a new language file is
    /// judged against "Paused" in a.json.
    /// </summary>
    static string Check(string path, string content)
    {
        Engine.Reset();
        TestContent.Use(
            ("language/English.json", """{ "is": "Language", "Code": "en" }"""),
            ("language/German.json", """{ "is": "Language", "Code": "de" }"""),
            ("language/texts/a.json", """{ "Paused": { "en": "Paused", "de": "Pause" } }"""),
            ("ui_prefab/PausePage.json", Page),
            (path, content));
        // One instance serves all files, because a key that is defined twice shows only when the
        // texts of an earlier file are remembered.
        var texts = new TextFileCheck();
        foreach (var file in Assets.Package.Files)
        {
            texts.Check(file);
            TextKeyCheck.Check(file);
            ScriptNameCheck.Check(file);
            AssetNameCheck.Check(file);
        }

        return TextOf(Assets.Package.Files.SelectMany(file => file.Mistakes));
    }

    /// <summary>
    /// Keeps the order in which the mistakes were added and drops the file name, so cases with
    /// several mistakes depend on that order.
    /// </summary>
    static string TextOf(IEnumerable<ContentMistake> mistakes) => string.Join('\n', mistakes.Select(mistake => $"{mistake.Line}: {mistake.Text}"));
}
