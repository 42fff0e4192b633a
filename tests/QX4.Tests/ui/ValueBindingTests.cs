/*
 * Checks that bindings carry values from a model to widgets and back, and clicks to methods. The
 * first test loads a whole template with TestHud as its model, while the others mostly use Make,
 * which builds one binding beside its widget and connects it to a OneValue model. Tests then
 * change the property or the widget and read the other side, calling Engine.Step where a binding
 * acts only once per step. Loaders and the translator are static hooks, so each test that depends
 * on one sets it before making its binding.
 */
using UIBinding;

namespace QX4.Tests.UI;

public class ValueBindingTests
{
    public ValueBindingTests() => Engine.Reset();

    [Fact]
    public void ATemplateShowsSpeedHidesItsWarningAndFillsABar()
    {
        const string hud = """
            {
              "components": [{ "is": "RectTransform" }, { "is": "RootModelView" }, { "is": "TestHud" }],
              "children": [
                { "name": "Speed", "components": [{ "is": "RectTransform" }, { "is": "Text" }, { "is": "VistaTextBinding", "Path": "Speed", "Format": "$speed$ {0}", "NeedDispatchToMainThread": true }] },
                { "name": "Warning", "components": [{ "is": "RectTransform" }, { "is": "ActiveBinding", "Path": "IsLow" }] },
                {
                  "name": "Energy",
                  "components": [
                    { "is": "RectTransform" }, { "is": "Image", "kind": "Filled" }, { "is": "FillAmountProgressBar" },
                    { "is": "ProgressBarBinding", "Path": "Energy", "MaxPath": "MaxEnergy" }
                  ]
                },
                { "name": "Fire", "components": [{ "is": "RectTransform" }, { "is": "Button" }, { "is": "VistaOnClickBinding", "Path": "Fire" }] },
                {
                  "name": "Buy",
                  "components": [
                    { "is": "RectTransform" }, { "is": "Button" },
                    { "is": "VistaOnClickParamsBinding", "Path": "Buy", "Params": [{ "Type": "Int", "Value": "5" }, { "Type": "String", "Value": "abc" }, { "Type": "Vector2", "Value": "(1,2)" }] }
                  ]
                }
              ]
            }
            """;
        TestContent.Use(("ui_prefab/TestHud.json", hud));
        // Started by hand before the template is made, because the Speed binding passes its
        // updates through this helper to the main thread.
        MainThreadDispatchHelper.OnRuntimeMethodLoad();
        TextBinding.I18NModifier = key => key.ToUpperInvariant();
        var page = Engine.Instantiate(Zarn.Loader.UIPrefabLoader("TestHud")!);
        var model = page.GetComponent<TestHud>()!;
        WorldObject Part(string name) => page.Transform.Find(name)!.WorldObject;
        var speed = Part("Speed").GetComponent<Text>()!;
        Assert.Equal(("SPEED 0", false, 0f), (speed.text, Part("Warning").ActiveSelf, Part("Energy").GetComponent<Image>()!.FillAmount));

        var worker = new Thread(() => model.Speed.SetValue(1440));
        worker.Start();
        // With the worker finished, the old text below proves that the update waits for the
        // engine's step and not for the thread.
        worker.Join();
        Assert.Equal("SPEED 0", speed.text);
        Engine.Step();
        Assert.Equal("SPEED 1440", speed.text);

        model.IsLow.SetValue(true);
        model.Energy.SetValue(5);
        // A change of the maximum alone must also move the bar: 5 of 10 turns into 5 of 20, which
        // is 0.25.
        model.MaxEnergy.SetValue(20);
        Assert.Equal((true, 0.25f), (Part("Warning").ActiveSelf, Part("Energy").GetComponent<Image>()!.FillAmount));

        var button = Part("Fire").GetComponent<Button>()!;
        button.OnClick.Raise();
        button.OnClick.Raise(); // too soon
        Engine.StepFor(0.6);
        button.OnClick.Raise();
        Assert.Equal(2, model.Shots);
        Part("Buy").GetComponent<Button>()!.OnClick.Raise();
        Assert.Equal([5, "abc", new Vector2(1, 2)], model.Bought);
    }

    /// <summary>
    /// The value goes into a key before the lookup, so "$rank_{0}$" with 3 asks for "rank_3". It
    /// also goes into the translated words, so "Lv.{0}" gives "Lv.7". A doubled dollar sign is
    /// shown as one, an unpaired one drops the rest of the text, and dollar signs inside the value
    /// itself are left alone.
    /// </summary>
    [Theory]
    [InlineData("{0}", 7, "7")]
    [InlineData("$lv$", 7, "Lv.7")]
    [InlineData("$rank_{0}$", 3, "Captain")]
    [InlineData("Cost: $$ {0}", 5, "Cost: $ 5")]
    [InlineData("Cost: $ {0}", 5, "Cost: ")]
    [InlineData("{0}", "a$b$", "a$b$")]
    [InlineData("{0:F1}", 2.26f, "2.3")]
    [InlineData("$title$", null, "Title")]
    public void AFormatMixesWordsOfTheLanguageWithTheValue(string format, object? value, string shown)
    {
        // Unknown keys give "?", so a lookup that should not happen is visible in the result.
        TextBinding.I18NModifier = key => key switch { "lv" => "Lv.{0}", "rank_3" => "Captain", "title" => "Title", _ => "?" };
        Assert.Equal(shown, Make<VistaTextBinding>(_ => { }, binding => binding.Format = format).Localize(value));
    }

    /// <summary>
    /// Each row holds value, check, reference and whether the graphic is seen; the upper limit is
    /// 10 throughout. Between excludes that limit. For BitTrue the reference picks a bit: a shift
    /// of an int uses only the low five bits of its count, so 34 means bit 2, which is set in 5
    /// (binary 101). A short, a string or a missing property does not count as a number, so the
    /// last row is false although 0 would exceed -1.
    /// </summary>
    public static TheoryData<Property?, BooleanBinding.CHECK_TYPE, double, bool> Checks => new()
    {
        { new BoolProperty(true), BooleanBinding.CHECK_TYPE.Boolean, 0, true },
        { new IntProperty(1), BooleanBinding.CHECK_TYPE.Boolean, 0, false },
        { new IntProperty(1), BooleanBinding.CHECK_TYPE.GreaterThanReference, 0, true },
        { new Property<string>("5"), BooleanBinding.CHECK_TYPE.GreaterThanReference, 0, false },
        { new FloatProperty(10), BooleanBinding.CHECK_TYPE.Between, 0, false },
        { new FloatProperty(5), BooleanBinding.CHECK_TYPE.Between, 0, true },
        { new Property<string?>(null), BooleanBinding.CHECK_TYPE.EqualToString, 0, false },
        { new Property<string?>(null), BooleanBinding.CHECK_TYPE.IsEmpty, 0, true },
        { new IntProperty(-3), BooleanBinding.CHECK_TYPE.IsEven, 0, false },
        { new IntProperty(5), BooleanBinding.CHECK_TYPE.BitTrue, 34, true },
        { new IntProperty(3), BooleanBinding.CHECK_TYPE.BitTrue, 2.9, false },
        { new ShortProperty(1), BooleanBinding.CHECK_TYPE.GreaterThanReference, 0, false },
        { null, BooleanBinding.CHECK_TYPE.GreaterThanReference, -1, false },
    };

    [Theory]
    [MemberData(nameof(Checks))]
    public void AConditionDecidesWhatIsSeen(Property? value, BooleanBinding.CHECK_TYPE check, double reference, bool isSeen)
    {
        foreach (var invert in new[] { false, true })
        {
            var binding = Make<VistaVisibleBinding>(model => model.ValueProperty = value, binding =>
            {
                binding.Graphic = binding.WorldObject.AddComponent<Image>();
                binding.CheckType = check;
                binding.Reference = reference;
                binding.ReferenceMax = 10;
                binding.StringReference = "";
                binding.Invert = invert;
            });
            // Inverting must flip every result, also that of a missing property, so each row is
            // tested both ways.
            Assert.Equal(isSeen != invert, binding.Graphic!.Enabled);
        }
    }

    /// <summary>
    /// The model starts at 1 and the widget at 0; then the widget is moved to 2 and the model set
    /// to 3. With ViewToModelOnly the widget stays at 0 although the model is named as the first
    /// source, the model follows to 2, and the final 3 does not reach the widget.
    /// </summary>
    [Theory]
    [InlineData(BindingDirection.TwoWay, BindingInitialValue.TakeFromModel, 1, 2, 3)]
    [InlineData(BindingDirection.ModelToViewOnly, BindingInitialValue.TakeFromModel, 1, 1, 3)]
    [InlineData(BindingDirection.ViewToModelOnly, BindingInitialValue.TakeFromModel, 0, 2, 2)]
    [InlineData(BindingDirection.TwoWay, BindingInitialValue.TakeFromView, 0, 2, 3)]
    public void AWidgetWithoutEventsIsKeptInStep(BindingDirection direction, BindingInitialValue first, float atFirst, float inModel, float atLast)
    {
        var place = new Vector3Property(Vector3.One);
        var binding = Make<LocalPositionBinding>(model => model.ValueProperty = place, binding => (binding.Direction, binding.InitialValue) = (direction, first));
        Assert.Equal(atFirst, binding.Transform.LocalPosition.X);
        binding.Transform.LocalPosition = new Vector3(2);
        // Moving a transform raises no event, so the binding notices the new position only during
        // a step. The model's change below arrives without one.
        Engine.Step();
        Assert.Equal(inModel, place.GetValue().X);
        place.SetValue(new Vector3(3));
        Assert.Equal(atLast, binding.Transform.LocalPosition.X);
    }

    [Fact]
    public void WhatThePlayerEntersIsNotShownToHimAgain()
    {
        var number = new IntProperty(1);
        var binding = Make<VistaTextBinding>(model => model.ValueProperty = number);
        // " 12 " is read as 12, while "1.5" and "abc" are no whole numbers and leave it unchanged.
        // The label keeps its "1" until the model changes from elsewhere.
        foreach (var text in new[] { " 12 ", "1.5", "abc" }) binding.SetValue(text);
        Assert.Equal((12, "1"), (number.GetValue(), binding.Label!.text));
        number.SetValue(13);
        Assert.Equal("13", binding.Label.text);
    }

    [Fact]
    public void APictureIsLoadedOnceForAllAndALateOneIsDropped()
    {
        var loads = new List<(string Name, TaskCompletionSource<Sprite?> Source)>();
        VistaImageBinding.UseAsyncSpriteLoader = true;
        // Each request is kept with an open task, so the test decides when, in which order and
        // with what result a load ends.
        VistaImageBinding.AsyncSpriteLoader = (name, _) =>
        {
            loads.Add((name, new()));
            return loads[^1].Source.Task;
        };
        var name = new Property<string>("A");
        var first = Make<VistaImageBinding>(model => model.ValueProperty = name);
        var second = Make<VistaImageBinding>(model => model.ValueProperty = new Property<string>("A"));
        name.SetValue("B");
        // Both bindings wait for this one load, but the first has moved on to B. The late picture
        // therefore reaches only the second, and the first stays hidden.
        loads[0].Source.SetResult(MakeSprite("A"));
        Assert.Equal((false, "A"), (first.Image!.Enabled, second.Image!.Sprite!.Name));
        loads[1].Source.SetResult(null);
        // The first load of A has ended, so A is requested again, and so is B after its empty
        // result. That makes loads 2 and 3, the latter being the one finished below.
        name.SetValue("A");
        name.SetValue("B");
        name.SetValue(""); // cancels nothing
        loads[^1].Source.SetResult(MakeSprite("B"));
        Assert.Equal((true, "B"), (first.Image.Enabled, first.Image.Sprite!.Name));

        Make<VistaActiveImageBinding>(model => model.ValueProperty = new Property<bool>(true), binding => binding.ActivePath = "A"); // another class, another load
        Assert.Equal(["A", "B", "A", "B", "A"], loads.Select(load => load.Name));
    }

    [Fact]
    public void ARuntimeImageKeepsItsProportionsOnlyWhenItIsScaled()
    {
        VistaRuntimeImageBinding.RuntimeSpriteLoader = MakeSprite;
        var binding = Make<VistaRuntimeImageBinding>(
            model => model.ValueProperty = new Property<string>("A"), image =>
            {
                image.MakePixelPerfect = false;
                image.UseCustomSize = true;
                image.FixedLength = true;
            });
        // Unscaled, the size stays square. Scaled by 2, the length of 100 becomes 200 and the 4 by
        // 2 texture sets the height to half of that.
        Assert.Equal(new Vector2(100, 100), binding.Image!.RectTransform.SizeDelta);
        binding.UpdateScale(2);
        Assert.Equal(new Vector2(200, 100), binding.Image.RectTransform.SizeDelta);
    }

    static Sprite MakeSprite(string name) => new(new Texture2D(4, 2) { Name = name });

    /// <summary>A binding on a part of its own, to the one value of a model.</summary>
    static T Make<T>(Action<OneValue> fill, Action<T>? set = null) where T : BaseBinding
    {
        var part = new WorldObject();
        // Kept inactive until model, widget and settings are in place, so that the binding starts
        // with all of them. Activating it earlier would let it start with its defaults.
        part.SetActive(false);
        part.AddComponent<RectTransform>();
        var model = new OneValue();
        fill(model);
        part.AddComponent<RootModelView>().SetContext(model);
        if (typeof(T) == typeof(VistaTextBinding)) part.AddComponent<Text>();
        // The widget must be there before the binding. Classes whose names end otherwise, such as
        // VistaVisibleBinding, get their graphic from the caller in set.
        if (typeof(T).Name.EndsWith("ImageBinding")) part.AddComponent<Image>();
        var binding = part.AddComponent<T>();
        if (binding is SingleBinding single) single.Path = "Value";
        set?.Invoke(binding);
        part.SetActive(true);
        Engine.Step();
        return binding;
    }

    sealed class OneValue : Context
    {
        public Property? ValueProperty { get; set; }

        /// <summary>
        /// Answers any name with the same property, so the path that Make sets need not match a
        /// real member.
        /// </summary>
        public override Property? FindProperty(string propertyName, string? privatePropertyName) => ValueProperty;
    }
}

public sealed class TestHud : VistaMonoContext
{
    public IntProperty Speed { get; } = new();
    public BoolProperty IsLow { get; } = new();
    public FloatProperty Energy { get; } = new();
    public FloatProperty MaxEnergy { get; } = new(10);
    public int Shots { get; private set; }
    public object[] Bought { get; private set; } = [];

    /// <summary>
    /// These return the same objects as the public properties, so whichever of the two a path leads
    /// to, the binding watches what the test changes.
    /// </summary>
    IntProperty SpeedProperty => Speed;
    BoolProperty IsLowProperty => IsLow;
    FloatProperty EnergyProperty => Energy;
    FloatProperty MaxEnergyProperty => MaxEnergy;

    /// <summary>
    /// Called through the paths "Fire" and "Buy" in the template, not from C#, so renaming either
    /// breaks the buttons without a compile error.
    /// </summary>
    void Fire() => Shots++;
    void Buy(object[] order) => Bought = order;
}
