/*
 * Checks bindings that are declared for Lua pages, each of which has a C# twin that does the work
 * on the widget. Declare turns a short notation into the JSON of one component, and ScriptedPage
 * builds a page around it. A test then assigns to the model with Run and looks at the widget,
 * either by a Lua condition given to Eval or directly from C#. One test compares the settings of
 * declarations and twins by reflection, and the last ones cover nested scripts and the writing of
 * click parameters. Each page is disposed at the end of its test.
 */
using UIBinding;

namespace QX4.Tests.UI;

/// <summary>From a Lua model through a declaration and its twin to the widget.</summary>
public class DeclarationTests
{
    /// <param name="widgets">Classes of the components beside the declaration.</param>
    /// <param name="declaration">Its class without "Lua" and "Binding", then its settings. Its path is "X" unless they give another.</param>
    /// <param name="values">What the script assigns to X, in turn.</param>
    /// <param name="check">A Lua condition.</param>
    [Theory]
    [InlineData("", "Active 'CheckType': 'ByteAnd', 'Reference': 2", "4; 3", "not it.WorldObject.ActiveSelf")]
    [InlineData("", "Active 'CheckType': 'EqualToString', 'StringReference': 'on'", "'off'; 'on'", "it.WorldObject.ActiveSelf")]
    [InlineData("", "Active 'CheckType': 'IsEven'", "3; 4", "it.WorldObject.ActiveSelf")]
    [InlineData("CanvasGroup", "ActiveAlpha 'DeactiveAlpha': 0.5", "true; nil", "get(UI.CanvasGroup).Alpha == 0.5")]
    [InlineData("CanvasGroup", "ActiveAlpha 'ActiveAlpha': 0.7, 'DefaultValue': true", "false; nil", "get(UI.CanvasGroup).Alpha > 0.6")]
    [InlineData("CanvasGroup", "ActiveAlpha 'ActiveAlpha': 0.7, 'DefaultValue': true", "nil; false", "get(UI.CanvasGroup).Alpha == 0")]
    [InlineData("", "ActiveAnchorRect 'ActiveOffsetMin': [1, 2], 'ActiveOffsetMax': [31, 42]", "true", "it.Rect.Width == 30 and it.OffsetMin.Y == 2")]
    [InlineData("", "ActiveRectSize 'ActiveRectSize': [30, 40]", "true", "it.Rect.Width == 30 and it.Rect.Height == 40")]
    [InlineData("", "ActiveRotation 'DeActiveAngles': [0, 0, 90], 'Invert': true", "true", "it.Right.Y > 0.99")]
    [InlineData("Image", "ActiveImage 'ActivePath': 'Star'", "true", "get(UI.Image).Sprite.Name == 'Star'")]
    [InlineData("Text OutlineShadow", "ActiveOutline", "false; true", "get(CS.Lintel.Vista.Effects.OutlineShadow).outlineEffectDistance.X ~= 0")]
    [InlineData("Text", "ActiveTextAlignment 'ActiveAlignment': 'LowerRight'", "true", "get(UI.Text).Alignment == UI.Alignment.LowerRight")]
    [InlineData("Image ImageHalo", "ImageHaloColor", "'accent/80'", "get(CS.UIEffect.ImageHalo).haloColor == UI.Palette.Get('accent/80')")]
    [InlineData("Image", "IndexActiveColor 'Colors': ['#000000', '#FF0000']", "5", "get(UI.Image).Color == UI.Color(1, 0, 0)")]
    [InlineData("", "ActivePrefabLoader 'PrefabPath': 'Row', 'loadtype': 'UIPrefabLoader', 'SizeDelta': [5, 6]", "true; false; true", "it.ChildCount == 1 and it:Child(0).Rect.Height == 6")]
    [InlineData("", "PrefabLoader", "'Row'; 'Other'", "it.ChildCount == 1 and it:Child(0).Name == 'Other'")]
    [InlineData("", "PrefabLoader", "'Row'; nil", "it.ChildCount == 0")]
    [InlineData("", "ParticlePrefabLoader", "'Avatar_Box_1003'", "it.ChildCount == 1")]
    [InlineData("", "AvatarBoxEffect 'scale': 2", "'Avatar_Box_1001'; 'Avatar_Box_1003_big'", "it.ChildCount == 1 and it:Child(0).LocalScale.X == 2")]
    [InlineData("", "ItemSelectedImage 'imgPrefabName': 'Other'", "true; false; true; false", "it.ChildCount == 1 and not get(UI.Image).Enabled")]
    [InlineData("", "CommandListVisible", "false; true", "it.Rect.Height == 265")]
    [InlineData("Image", "FillAmount 'Max': 200", "100", "get(UI.Image).FillAmount == 0.5 and get(UI.Image).Kind == UI.ImageKind.Filled")]
    [InlineData("Image VistaExtend.ProgressBar", "ProgressBar 'Min': 10, 'Max': 20", "15", "it.Rect.Width == 150")]
    [InlineData("VerticalLayoutGroup", "GridRectSize 'cellSize': [10, 100]", "4", "it.Rect.Height == 400")]
    [InlineData("", "AnchorPos", "Vector2(3, 4)", "it.AnchoredPosition == Vector2(3, 4)")]
    [InlineData("", "RectSize", "Vector2(3, 4)", "it.SizeDelta == Vector2(3, 4)")]
    [InlineData("", "Position 'Position': [1, 0, 0]", "Vector3(2, 0, 0)", "it.LocalPosition.X == 3")]
    [InlineData("", "LocalScale", "Vector3(2, 2, 2)", "it.LocalScale.Y == 2")]
    [InlineData("Text", "Text 'Format': '{0:N0} m'", "12345", "get(UI.Text).text == '12,345 m'")]
    [InlineData("Text", "Localize 'Format': 'two words', 'modifier': 'UppercaseTitle'", "nil", "get(UI.Text).text == 'Two Words'")]
    [InlineData("Text", "TextEllipsis 'Format': 'Wait'", "1; 2; 3", "get(UI.Text).text == 'Wait.    '")]
    [InlineData("Text", "Text 'Path': '', 'Format': '$word$'", "nil", "get(UI.Text).text == 'word'")]
    [InlineData("Text", "TextInterception", "'short'", "get(UI.Text).text == 'short'")]
    [InlineData("Text", "TextInterception", "('long '):rep(99)", "get(UI.Text).text:find('^long .*%.%.%.$') and get(UI.Text).PreferredWidth <= 300 and get(UI.Text).PreferredWidth > 270")]
    [InlineData("Text", "WeaponAmountText", "100000000", "get(UI.Text).text == '99999999+'")]
    [InlineData("Text", "WeaponAmountText", "-1", "get(UI.Text).text == '∞'")]
    [InlineData("Text", "WeaponAmountText", "12.6", "get(UI.Text).text == '13'")]
    [InlineData("Text", "ReputationColor", "0; 80", "get(UI.Text).Color.G == 1")]
    [InlineData("Text", "ReputationColor", "79.9", "get(UI.Text).Color.G == 0")]
    [InlineData("RawImage", "RawImage 'MakePixelPerfect': false", "'Star'", "get(UI.RawImage).Texture and it.Rect.Width == 300")]
    [InlineData("RawImage", "PlaneDisplayTexture 'Scale': [2, 2]", "'Star'; 'Plane_0'", "it.Rect.Width == 2 * get(UI.RawImage).Texture.Width")]
    [InlineData("Dropdown", "DropdownOption", "{ 'a', 'b' }; { 'c', 'd', 'e' }", "get(UI.Dropdown).Options.Count == 3")]
    [InlineData("", "OddEvenItemCollection 'oddTemplate': 'Other', 'evenTemplate': 'Row'", "{ 1, 2, 3, 4 }; { 1, 2, 3 }", "it.ChildCount == 3 and it:Child(1).Name == 'Other_1' and it:Child(2).Name == 'Row_2'")]
    [InlineData("", "GameOverRewardItemAnimation", "false; true", "it.LocalScale.X == 1")]
    public void AValueReachesItsWidget(string widgets, string declaration, string values, string check)
    {
        // "Text OutlineShadow" becomes two components and an empty text none. The declaration is
        // appended last, so the widgets it works on come before it.
        var components = widgets.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(name => $$"""{ "is": "{{name}}" }""");
        // Other differs from Row in name, so a row of the table can tell that one prefab has
        // replaced the other. The particle prefab lies in a folder of its own.
        using var page = new ScriptedPage(string.Join(", ", components.Append(Declare(declaration))), "",
            ("ui_prefab/Other.json", """{ "components": [{ "is": "RectTransform" }, { "is": "Image" }] }"""),
            ("particle_prefab/Avatar_Box_1003.json", """{ "components": [] }"""));
        // Each part between semicolons is a separate assignment, so a value can't contain a
        // semicolon itself. Several values test the change from one to the next: "'Row'; nil" must
        // remove a child that was already loaded.
        foreach (var value in values.Split(';'))
        {
            page.Run($"model.X = {value}");
            // Gives bindings that act during a step or animate time to finish before the next
            // value comes.
            Engine.StepFor(0.4);
        }

        // Comes before the condition, so that a script error is reported with its text and not
        // merely as a condition that isn't true.
        Assert.Equal("", page.Errors);
        // Eval returns text, hence the quoted "true". The expected numbers follow from the
        // settings: 15 on a bar from 10 to 20 is half of its width, so 150 of 300; four cells of
        // height 100 make 400; a Position offset of 1 is added to 2 and gives 3.
        Assert.Equal("true", page.Eval(check));
    }

    /// <summary>
    /// An eight-digit avatar is split in two: '10031002' gives box 1003 and avatar 1002, while
    /// '1002' has no box. A team of two digits is padded, so '37' means 03 and 07, the same badge
    /// as '0307'. The row with two assignments expects that '0308' leaves this badge as it was.
    /// </summary>
    [Theory]
    [InlineData("UserAvatar 'AvatarBox': '@It/Back', 'Avatar': '@It/Front'", "'10031002'", "Avatar_Box_1003 Avatar_1002")]
    [InlineData("UserAvatar 'AvatarBox': '@It/Back', 'Avatar': '@It/Front'", "'1002'", "Avatar_1002")]
    [InlineData("TeamAvatar 'Team_B': '@It/Back', 'Team_F': '@It/Front'", "'37'", "Team_B_03 Team_F_07")]
    [InlineData("TeamAvatar 'Team_B': '@It/Back', 'Team_F': '@It/Front'", "'0307' model.X = '0308'", "Team_B_03 Team_F_07")]
    [InlineData("SeasonDivisionImage 'Back': '@It/Back', 'Front': '@It/Front'", "6", "D2_D D2_5")]
    [InlineData("SeasonDivisionImage 'Back': '@It/Back', 'Front': '@It/Front'", "31", "D7_D")]
    public void ABadgeIsMadeOfTwoSprites(string declaration, string value, string shown)
    {
        using var page = new ScriptedPage(Declare(declaration), """{ "name": "Back", "components": [{ "is": "Image" }] }, { "name": "Front", "components": [{ "is": "Image" }] }""");
        page.Run($"model.X = {value}");
        // Disabled images are left out, which is how a badge with one sprite gives one name. Back
        // is declared before Front, so its name comes first.
        var images = page.It.WorldObject.GetComponentsInChildren<Image>().Where(image => image.Enabled);
        Assert.Equal(shown, string.Join(' ', images.Select(image => image.Sprite!.Name)));
    }

    /// <summary>
    /// The kind need not be the exact class: "Graphic" finds a RawImage and "TextMesh" a Text.
    /// </summary>
    [Theory]
    [InlineData("VistaUnitTweener", "VistaUnitTweener")]
    [InlineData("Graphic", "RawImage")]
    [InlineData("TextMesh", "Text")]
    public void AScriptGetsTheComponentThatItNames(string kind, string component)
    {
        using var page = new ScriptedPage($$"""{ "is": "{{component}}" }, { "is": "LuaComponentBinding", "enum_type": "{{kind}}", "luaMemberName": "part" }""");
        // A missing component gives null here, so the test fails with a comparison of names and
        // not with an exception.
        Assert.Equal(component, page.Page.Script!.Get<Component>("part").OrNull()?.GetType().Name);
    }

    [Fact]
    public void AGraphicTurnsGreyAndBack()
    {
        using var page = new ScriptedPage("""{ "is": "Image" }, """ + Declare("ActiveGray"));
        // The order matters: only after true has set the material's value to 1 does false prove
        // that it is set back to 0.
        foreach (var (value, grey) in new[] { ("true", 1), ("false", 0) })
        {
            page.Run($"model.X = {value}");
            Assert.Equal(grey, page.Get<Image>().Material!.GetFloat("_GrayEnable"));
        }
    }

    /// <summary>A setting whose name the twin does not know would silently stay at the twin's default.</summary>
    [Fact]
    public void EveryTwinTakesTheSettingsOfItsDeclaration()
    {
        // Settings that need no counterpart of the same name in the twin. A new setting must
        // either match a member of its twin or be listed here, or the test fails.
        string[] own =
        [
            "Path", "Twin", "luaMemberName", "luaScriptPath", "parentLua", "AssetBundleName", "DeactiveAssetBundleName", "UseRuntimeTexturePacker", "UseMiniIcon",
            "PrefabPath", "loadtype", "UseFixedProportion", "FixedSize", "ImgBinding", "BindScript", "isVertical",
        ];
        Type[] listsWithOtherTemplates = [typeof(LuaOddEvenItemCollectionBinding), typeof(LuaLoopItemCollectionExtendBinding)];
        // Found by reflection, so a new declaration class is covered as soon as it exists, without
        // a change to this test.
        var types = typeof(LuaBindingBase).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(LuaBindingBase)) && !type.IsAbstract).Except(listsWithOtherTemplates).ToList();
        // One child for each class, kept inactive. The search below must therefore include
        // inactive objects, or it would find nothing and the test would pass without checking
        // anything.
        var children = types.Select(type => $$"""{ "active": false, "components": [{ "is": "{{type.Name}}", "Path": "X" }] }""");
        using var page = new ScriptedPage("""{ "is": "Image" }""", string.Join(", ", children));

        // Declarations without a twin, or whose twin isn't public, are passed over. A setting is
        // looked up by its short name if it has one, otherwise by its full name, and a miss is
        // reported as class and setting, such as "LuaTextBinding.Format".
        var lost =
            from declaration in page.It.WorldObject.GetComponentsInChildren<LuaBindingBase>(includeInactive: true)
            where declaration.Twin.Exists() && declaration.Twin.GetType().IsPublic
            from setting in StoredMember.Of(declaration.GetType())
            where !own.Contains(setting.Name) && StoredMember.Find(declaration.Twin!.GetType(), setting.ShortName ?? setting.Name) == null
            select $"{declaration.GetType().Name}.{setting.Name}";
        Assert.Empty(lost);
        Assert.Equal("", page.Errors);
    }

    [Fact]
    public void APartHasItsOwnScriptAndModel()
    {
        using var page = new ScriptedPage(
            """{ "is": "LuaPrefabBinding", "PrefabPath": "Row", "ClassName": "Counter", "luaMemberName": "counter" }""",
            """{ "components": [{ "is": "Slider" }, { "is": "LuaComponentBinding", "enum_type": "Slider", "luaMemberName": "slider" }] }""",
            ("lua/page/Counter.lua", """
                local Counter = require('page.Page'):extend('Counter')
                function Counter:OnCreate() self.model.Name = 1 end
                function Counter:Pick() self.model.Name = self.model.Name + 1 end
                return Counter
                """));
        // Uses the same name as the part's model on purpose. If the two shared a model, this text
        // would replace the part's number.
        page.Run("model.Name = 'of the page'");
        // The part's OnCreate sets its Name to 1, and the press leads to Pick, which makes it 2.
        page.Get<Button>().OnSubmit();
        // The slider must be known to the part's script alone: page.counter has it, and
        // page.slider is nil.
        Assert.Equal(("2", "true"), (page.Texts, page.Eval("page.counter.slider == get(UI.Slider) and page.slider == nil")));
    }

    /// <summary>
    /// Quotes and backslashes are written as decimal escapes of three digits. The full three are
    /// needed when a digit follows: "\0921" is read as a backslash and then 1, while "\921" would
    /// be taken as one number.
    /// </summary>
    [Theory]
    [InlineData(SupportType.Int, "5", "5")]
    [InlineData(SupportType.Vector3, "(1,2,3)", "Vector3(1,2,3)")]
    [InlineData(SupportType.String, "a\"..os\\1", "\"a\\034..os\\0921\"")]
    public void AParameterIsWrittenAsLua(SupportType type, string value, string source) =>
        Assert.Equal(source, new LuaOnClickParamsBinding.Parameter { Type = type, Value = value }.ToString());

    static string Declare(string declaration)
    {
        // Splits at the first space only, so the settings keep theirs; a lone name has no
        // settings. Single quotes save escaping in the table and become the double quotes of JSON,
        // so a setting can't contain an apostrophe.
        var (name, settings) = declaration.Split(' ', 2) is [var first, var rest] ? (first, $", {rest.Replace('\'', '"')}") : (declaration, "");
        // The quotes belong to the search: 'PrefabPath' or 'ActivePath' must not count as a path.
        // An empty 'Path' does count and stays empty.
        var path = settings.Contains("\"Path\"") ? "" : ", \"Path\": \"X\"";
        // "ActiveGray" becomes LuaActiveGrayBinding with path X, while a name that ends in
        // "Animation" gets only the prefix.
        return $$"""{ "is": "Lua{{name}}{{(name.EndsWith("Animation") ? "" : "Binding")}}"{{path}}{{settings}} }""";
    }
}
