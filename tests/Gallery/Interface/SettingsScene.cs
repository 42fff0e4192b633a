/*
 * Builds a settings page over a landscape to exercise the widgets of WidgetParts. Build sets up
 * camera, canvas, header, tabs and footer; AddTabs then calls one fill method per page, and those
 * methods stack rows through AddSlider, AddSwitch, AddChoice and AddText. Each of these four row
 * methods wires its widget two ways: changes go to Tell, which writes them into the footer, and an
 * action restoring the start value goes into resets for the RESET button. Nothing is saved; the
 * values live in the widgets alone.
 */
using static Gallery.Interface.Look;
using static Gallery.Interface.WidgetParts;

namespace Gallery.Interface;

/// <summary>Every widget at work: mouse, keyboard and gamepad can use them all.</summary>
public sealed class SettingsScene : GalleryScene
{
    /// <summary>
    /// One action per slider, switch, dropdown and text field, each putting back the value its
    /// widget was built with. Tabs and cards add none, so RESET leaves the chosen page, preset and
    /// language as they are.
    /// </summary>
    readonly List<Action> resets = [];
    /// <summary>
    /// Null until AddFooter runs, which is after the pages are filled; Tell checks for that.
    /// </summary>
    Text? lastChange;

    public override string Title => "Settings page with every widget";

    public override void Build()
    {
        // A second Build would otherwise keep actions that hold widgets of the earlier one, and
        // RESET would run them too.
        resets.Clear();
        new WorldObject("Landscape").AddComponent<OrrinEngine.Landscape>();
        var camera = AddCamera(new Vector3(-5200, 900, -5200), new Vector3(0, 100, 0));
        camera.Near = 0.5f;
        camera.FarthestNear = 10;
        camera.Far = 30_000;
        var root = AddCanvas(camera).Transform;
        root.Image(null, Color.Parse("#050B14B8"), Middle, 0, 0, 0, 0);
        AddHeader(root);
        AddTabs(root, [
            ("CONTROLS", AddControls), ("GRAPHICS", AddGraphics), ("SOUND", AddSound),
            ("HUD", AddHud), ("LANGUAGE", AddLanguage), ("ACCOUNT", AddAccount)]);
        AddFooter(root);

        // The frame starts disabled and ignores the pointer, so it cannot take clicks meant for
        // the widget it surrounds. FocusFrame gets it to work with.
        var focus = root.Image("RoundFrame", Accent, Middle, 0, 0, 100, 100);
        (focus.RaycastTarget, focus.Enabled) = (false, false);
        root.WorldObject.AddComponent<FocusFrame>().Frame = focus;
    }

    static void AddHeader(Transform root)
    {
        root.Image(null, Color.Parse("#0B1A2AEB"), Top, 0, 0, 0, 96);
        root.Image(null, Accent.WithAlpha(0.5f), Top, 0, -95, 0, 1.5f);
        AddTurned(root, "Jet", Accent, TopLeft, 64, -49, 45, 45, -90);
        root.Label("SETTINGS", 45, Ink, TopLeft, 108, -16, title: true, spacing: 2.2f);
        root.Label("Настройки · Cài đặt · 设置 · 設定 · 설정", 24, Muted, TopLeft, 390, -36);
        root.Label("PILOT  <color=#FFFFFF>Беркут-21</color>   LVL <color=#FFC040>47</color>", 25.5f, Muted, TopRight, -42, -34, title: true);
    }

    void AddFooter(Transform root)
    {
        lastChange = root.Label("Esc  back     F1  help     <i>build 0.1</i>", 22.5f, Muted, BottomLeft, 42, 42);
        var reset = AddButton(root, "RESET", Color.Parse("#16283AF2"), Muted, BottomRight, -378, 27, 318, 69);
        // The list is read at the click, not here, so rows added after the footer would be reset
        // as well.
        reset.OnClick.AddListener(() => resets.ForEach(reset => reset()));
        // Look.Action is written in full because plain Action is also the delegate type that
        // resets uses.
        var apply = AddButton(root, "APPLY", Look.Action, Color.Parse("#1A0E00"), BottomRight, -36, 27, 318, 69);
        // APPLY only reports in the footer; the widgets have already taken their values by then.
        apply.OnClick.AddListener(() => Tell("Settings", "applied"));
    }

    /// <summary>
    /// Puts a column of tabs at the left and a scrolling page for each in the shared frame at the
    /// right. Every page is built up front and merely shown or hidden later, so its widgets keep
    /// their values while another tab is open.
    /// </summary>
    static void AddTabs(Transform root, (string Name, Action<Transform> Fill)[] pages)
    {
        var column = root.Area(TopLeft, 36, -144, 318, 600);
        var layout = column.WorldObject.AddComponent<VerticalLayoutGroup>();
        (layout.Spacing, layout.ExpandWidth) = (15, true);
        // The group sits on the column and joins only the page tabs; presets and languages have
        // groups of their own.
        var group = column.WorldObject.AddComponent<ToggleGroup>();

        // The left inset of 390 is the column's 36 plus its width of 318 plus a gap of 36. The
        // bottom inset of 120 leaves room for the footer buttons, which end at 27 + 69 = 96.
        var frame = root.Area(Middle, 0, 0, 0, 0);
        (frame.OffsetMin, frame.OffsetMax) = (new Vector2(390, 120), new Vector2(-36, -144));
        frame.Image("Round", Plate.WithAlpha(0.9f), Middle, 0, 0, 0, 0);
        frame.Image("RoundFrame", Accent.WithAlpha(0.28f), Middle, 0, 0, 0, 0).RaycastTarget = false;
        foreach (var (name, fill) in pages)
        {
            var view = AddScrollView(frame.Area(Middle, 0, 0, 0, 0));
            // AddScrollView has put the layout group on the content, so it is there to be
            // adjusted.
            view.Content!.GetComponent<VerticalLayoutGroup>()!.Padding = new RectOffset(42, 42, 0, 24);
            fill(view.Content);
            // Pages start hidden. The tab's on or off value is passed straight to SetActive below,
            // so a page is visible just while its tab is on.
            view.WorldObject.SetActive(false);
            AddTab(column, name, group).OnValueChanged.AddListener(view.WorldObject.SetActive);
        }
    }

    /// <summary>
    /// The labels mix scripts on purpose of coverage: Latin, Cyrillic, Vietnamese, Chinese,
    /// Japanese and Korean rows share one page and one layout.
    /// </summary>
    void AddControls(Transform page)
    {
        AddHeading(page, "FLIGHT STICK", "Changes apply at once. <b>Reset</b> brings back the values of the chosen scheme.");
        AddSlider(page, "Sensitivity", "How fast the jet answers the stick", 0.62f);
        AddSlider(page, "Чувствительность прицела", "Скорость наведения пушки при захвате цели", 0.35f);
        AddSwitch(page, "Đảo trục dọc", "Kéo cần để ngóc mũi máy bay lên", true);
        AddSwitch(page, "自动油门", "接近目标时自动调整速度", false);
        AddChoice(page, "照準アシスト", "近距離での機関砲の狙いを補助します", "標準 · Normal", "弱い · Weak", "強い · Strong", "なし · None");
        AddSlider(page, "카메라 흔들림", "폭발과 초음속 비행 시 화면 흔들림", 0.8f);
        AddChoice(page, "Steering scheme", "Gyroscope, floating stick or fixed stick", "Floating stick", "Fixed stick", "Gyroscope", "Mouse", "Keyboard", "Gamepad", "Joystick");
        AddSwitch(page, "Vibration", "Cannon fire, hits and stall warning", true);
        AddSwitch(page, "Invert throttle", "Pull back to go faster", false);
        AddSlider(page, "Dead zone", "How far the stick moves before the jet answers", 0.1f);
        AddSwitch(page, "Auto trim", "Keeps the nose level when the stick is free", true);
    }

    /// <summary>Cards in a grid, one of them chosen, above a row that scrolls sideways.</summary>
    void AddGraphics(Transform page)
    {
        AddHeading(page, "PRESET", "A grid of cards; one is chosen.");
        var grid = page.Area(Middle, 0, 0, 0, 0).WorldObject.AddComponent<GridLayoutGroup>();
        grid.CellSize = new Vector2(318, 72);
        grid.Spacing = new Vector2(24, 24);
        // Four columns of 318 with three gaps of 24 take 4 * 318 + 3 * 24 = 1344 in width; the
        // seven cards fill one row of four and one of three.
        grid.Constraint = GridConstraint.FixedColumnCount;
        grid.ConstraintCount = 4;
        grid.Padding = new RectOffset(0, 0, 24, 24);
        var group = grid.WorldObject.AddComponent<ToggleGroup>();
        // Choosing a card also switches the previous one off, which raises its event too. The test
        // on the value lets only the newly chosen card report.
        foreach (var name in new[] { "SMOOTH", "BALANCED", "SHARP", "HIGH", "ULTRA", "CINEMA", "OWN" })
            AddTab(grid.Transform, name, group).OnValueChanged.AddListener(on => { if (on) Tell("Preset", name); });

        AddHeading(page, "CAMERAS", "Drag the row, or turn the wheel over it.");
        AddStrip(page);
        AddSlider(page, "Render scale", "Less is faster, more is sharper", 1);
        AddSwitch(page, "Full screen", "Fills the display", false);
    }

    /// <summary>
    /// Builds a row wider than its window: twelve cards of 240 with eleven gaps of 18 need 3078.
    /// The mask cuts off what lies outside the strip.
    /// </summary>
    static void AddStrip(Transform page)
    {
        var strip = page.Area(Middle, 0, 0, 0, 210);
        // The page's layout group asks for this height; without it the strip has no preferred
        // height of its own to offer.
        strip.WorldObject.AddComponent<LayoutElement>().PreferredHeight = 210;
        strip.WorldObject.AddComponent<HitArea>();
        strip.WorldObject.AddComponent<RectMask>();
        var content = strip.Area(Left, 0, 0, 100, 0);
        var row = content.WorldObject.AddComponent<HorizontalLayoutGroup>();
        row.Spacing = 18;
        row.Padding = new RectOffset(0, 0, 18, 18);
        row.ExpandHeight = true;
        // Widens the content from its starting 100 to what the cards need, which gives the scroll
        // view something to scroll.
        content.WorldObject.AddComponent<ContentSizeFitter>().HorizontalFit = FitMode.PreferredSize;
        for (var i = 1; i <= 12; i++)
        {
            // The divisor must be a float: i / 12 in whole numbers would be 0 for the first eleven
            // cards. The blend runs from 1/12 to exactly the second colour.
            var card = content.Image("Plate", Color.Lerp(Color.Parse("#16405A"), Color.Parse("#5A2A16"), i / 12f), Middle, 0, 0, 240, 100);
            card.WorldObject.AddComponent<LayoutElement>().PreferredWidth = 240;
            card.Transform.Label($"{i}", 54, Ink, Middle, 0, 0, title: true);
        }

        // Sideways only, so that up and down stay with the page's own scroll view.
        var view = strip.WorldObject.AddComponent<ScrollRect>();
        (view.Content, view.Vertical) = (content, false);
    }

    void AddSound(Transform page)
    {
        AddHeading(page, "VOLUME", "");
        // The empty hint makes AddRow set the name lower, near the middle of the row.
        foreach (var (name, value) in new[] { ("Everything", 0.9f), ("Engines", 0.7f), ("Weapons", 0.8f), ("Voices", 1), ("Music", 0.4f) })
            AddSlider(page, name, "", value);
    }

    void AddHud(Transform page)
    {
        AddHeading(page, "DISPLAY", "");
        foreach (var name in new[] { "Pitch ladder", "Speed and height tapes", "Radar", "Names of friends", "Damage numbers" })
            AddSwitch(page, name, "Shown in the cockpit view", true);
    }

    void AddLanguage(Transform page)
    {
        AddHeading(page, "LANGUAGE", "Exactly one is chosen.");
        // Here the group sits on the page itself, and the tabs are rows of the page's column
        // instead of cells in a grid.
        var group = page.WorldObject.AddComponent<ToggleGroup>();
        foreach (var name in new[] { "English", "Русский", "Tiếng Việt", "简体中文", "日本語", "한국어" })
        {
            var tab = AddTab(page, name, group);
            tab.OnValueChanged.AddListener(on => { if (on) Tell("Language", name); });
        }
    }

    void AddAccount(Transform page)
    {
        // AddText returns the field so that each line can set its own limit or kind. The heights
        // lead to rows of 51 + 33 = 84, the usual height, and 180 + 33 = 213 for the last.
        AddHeading(page, "ACCOUNT", "Type, select with Shift, copy and paste with Ctrl.");
        AddText(page, "Call sign", "Up to 16 characters", 51).CharacterLimit = 16;
        AddText(page, "E-mail", "", 51).ContentType = ContentType.EmailAddress;
        AddText(page, "Password", "Is not shown", 51).ContentType = ContentType.Password;
        AddText(page, "Squadron number", "Digits only", 51).ContentType = ContentType.IntegerNumber;
        AddText(page, "About me", "Several lines", 180).LineType = LineType.MultiLineNewline;
    }

    static void AddHeading(Transform page, string title, string hint)
    {
        var row = page.Area(Middle, 0, 0, 0, 78);
        row.WorldObject.AddComponent<LayoutElement>().PreferredHeight = 78;
        row.Label(title, 30, Accent, Left, 0, -3, title: true, spacing: 1.5f);
        row.Label(hint, 22.5f, Muted, Right, 0, -4);
    }

    /// <summary>
    /// Makes the common base of a setting: a thin line on top, name and hint at the left, and the
    /// right side free for the caller's widget. The LayoutElement carries the height to the page's
    /// column.
    /// </summary>
    static RectTransform AddRow(Transform page, string name, string hint, float height = 84)
    {
        var row = page.Area(Middle, 0, 0, 0, height);
        row.Name = name;
        row.WorldObject.AddComponent<LayoutElement>().PreferredHeight = height;
        row.Image(null, Color.Parse("#9FC4DC24"), Top, 0, 0, 0, 1.5f);
        // Without a hint the name moves down from 11 to 22 below the top, as no second line needs
        // the space.
        row.Label(name, 28.5f, Ink, TopLeft, 0, hint == "" ? -22 : -11);
        row.Label(hint, 21, Muted, TopLeft, 0, -48);
        return row;
    }

    void AddSlider(Transform page, string name, string hint, float value)
    {
        var row = AddRow(page, name, hint);
        // Written here once because the listener below is attached after the slider has its first
        // value. A value of 0.62 gives "62%".
        var figure = row.Label($"{value * 100:0}%", 28.5f, Ink, Right, 0, 0, title: true);
        // The class name is needed: this class's own AddSlider hides the imported one. The same
        // holds for AddSwitch.
        var slider = WidgetParts.AddSlider(row, Right, -135, 0, 360, value);
        slider.OnValueChanged.AddListener(now =>
        {
            figure.text = $"{now * 100:0}%";
            Tell(name, figure.text);
        });
        // Captures the parameter, which stays the start value however far the slider is moved.
        resets.Add(() => slider.Value = value);
    }

    void AddSwitch(Transform page, string name, string hint, bool isOn)
    {
        var toggle = WidgetParts.AddSwitch(AddRow(page, name, hint), Right, 0, 0, isOn);
        toggle.OnValueChanged.AddListener(now => Tell(name, now ? "on" : "off"));
        resets.Add(() => toggle.IsChecked = isOn);
    }

    void AddChoice(Transform page, string name, string hint, params string[] options)
    {
        var dropdown = AddDropdown<Dropdown>(AddRow(page, name, hint), Right, 0, 0, 390, options);
        dropdown.OnValueChanged.AddListener(now => Tell(name, options[now]));
        // Goes back to the first option, so callers must list the default first.
        resets.Add(() => dropdown.Value = 0);
    }

    InputField AddText(Transform page, string name, string hint, float height)
    {
        var input = AddInput<InputField>(AddRow(page, name, hint, height + 33), Right, 0, 0, 600, height, "Click to type");
        // The kind of field is looked up when editing ends, because callers set it only after this
        // method returns. For a password the footer says just that it changed.
        input.OnEndEdit.AddListener(text => Tell(name, input.InputType == InputType.Password ? "changed" : text));
        resets.Add(() => input.Text = "");
        return input;
    }

    /// <summary>
    /// Replaces the whole footer line, including the key hints it starts with.
    /// </summary>
    void Tell(string what, string value)
    {
        if (lastChange.Exists()) lastChange.text = $"{what}: <color=#EEF3F8>{value}</color>";
    }
}
