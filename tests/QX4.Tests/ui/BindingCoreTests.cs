using UIBinding;

namespace QX4.Tests.UI;

public class BindingCoreTests
{
    public BindingCoreTests() => Engine.Reset();

    public static TheoryData<Property, object, bool> Changes => new()
    {
        { new FloatProperty(1), 1.0000005f, false },
        { new FloatProperty(0), 1e-30f, true },
        { new FloatProperty(1), float.NaN, true },
        { new DoubleProperty(1), 1.00000001, false },
        { new Property<double>(1), 1.00000001, true },
        { new Vector3Property(Vector3.One), Vector3.One + new Vector3(1e-6f), false },
        { new QuaternionProperty(Quaternion.Identity), -Quaternion.Identity, true },
        { new Property<string?>(null), "", true },
        { new Property<string>("a"), new string('a', 1), false },
    };

    [Theory]
    [MemberData(nameof(Changes))]
    public void OnlyARealChangeIsTold(Property property, object value, bool isChange)
    {
        var told = 0;
        property.OnChange += _ => told++;
        property.GetType().GetMethod("SetValue")!.Invoke(property, [value, true]);
        Assert.Equal(isChange ? 1 : 0, told);
    }

    [Fact]
    public void AHandlerChangesItsPropertyOnlyByForceAndAFailureLeavesItUsable()
    {
        var property = new IntProperty();
        property.OnChange += forced => property.SetValue(property.GetValue() == 1 ? 2 : 3, property.GetValue() == 1);
        property.SetValue(1);
        Assert.Equal(2, property.GetValue());

        property = new IntProperty();
        property.OnChange += _ => throw new InvalidOperationException();
        Assert.Throws<InvalidOperationException>(() => property.SetValue(1));
        Assert.Throws<InvalidOperationException>(() => property.SetValue(2));
        Assert.Equal(2, property.GetValue());
    }

    [Fact]
    public void AListTellsWhatComesAndIsClickedBeforeItCounts()
    {
        var list = new Collection<ItemContext>();
        var told = new List<string>();
        list.OnItemInsert += (position, _) => told.Add($"insert {position} into {list.ItemsCount}");
        list.OnItemSelect += item => told.Add($"select {item.PositionIndex} after {list.LastSelectedItem?.PositionIndex}");
        for (var i = 0; i < 3; i++) list.Insert(new ItemContext(), 10);
        list.GetItem(0)!.ClickItem();
        list.GetItem(0)!.ClickItem();
        list.GetItem(2)!.ClickItem();
        list.Remove(2);

        Assert.Equal(["insert 0 into 0", "insert 1 into 1", "insert 2 into 2", "select 0 after ", "select 2 after 0"], told);
        Assert.Equal((2, 2), (list.Count, list.SelectedItem!.PositionIndex));
    }

    [Theory]
    [InlineData("Speed", true)]
    [InlineData("Inner.Speed", true)]
    [InlineData("Nothing.Speed", false)]
    [InlineData("Text.Speed", false)]
    [InlineData("Missing", false)]
    public void PathsLeadThroughContexts(string path, bool isFound)
    {
        var view = new WorldObject().AddComponent<RootModelView>();
        Assert.Null(view.FindProperty(path, null)); // without a context nothing is remembered
        view.SetContext(new Model { Inner = new Model() });
        Assert.Equal(isFound, view.FindProperty(path, null) != null);
    }

    [Fact]
    public void CommandsAreMethodsOfTheRightShape()
    {
        var view = new WorldObject().AddComponent<RootModelView>();
        var model = new Model { Inner = new Model() };
        view.SetContext(model);
        view.FindAction("Inner.Fire")!();
        Assert.True(view.FindFunc("IsReady")!());
        Assert.Null(view.FindAction("Overloaded"));
        Assert.Null(view.FindAction("IsReady"));
        Assert.Equal(1, model.Inner.Shots);
    }

    [Fact]
    public void APathFindsTheViewAsManyLevelsUpAsItHasSlashes()
    {
        var page = new WorldObject("Page");
        page.AddComponent<RootModelView>().SetContext(new Model { Name = "page" });
        var part = new WorldObject("Part", page.Transform);
        part.AddComponent<RootModelView>().SetContext(new Model { Name = "part" });
        var bindings = new[] { "Speed", "/Speed", "//Speed" }.Select(path =>
        {
            var holder = new WorldObject(path, part.Transform);
            holder.SetActive(false);
            var binding = holder.AddComponent<Shown>();
            binding.Path = path;
            holder.SetActive(true);
            return binding.Found?.GetValue();
        });
        Assert.Equal(["part", "page", null], bindings);
    }

    [Fact]
    public void ACommandOfATemplateClimbsToo()
    {
        TestContent.Use(("ui_prefab/Part.json", """
            { "components": [{ "is": "RectTransform" }, { "is": "RootModelView" }, { "is": "Button" }, { "is": "VistaOnClickBinding", "Path": "/Fire" }] }
            """));
        var (page, model) = (new WorldObject("Page"), new Model());
        page.AddComponent<RootModelView>().SetContext(model);
        Engine.Instantiate(Zarn.Loader.UIPrefabLoader("Part")!, page.Transform).GetComponent<Button>()!.OnClick.Raise();
        Assert.Equal(1, model.Shots);
    }

    [Fact]
    public void EveryOtherQuickClickIsADoubleOneButNeverTheFirst()
    {
        TestContent.Use(("ui_prefab/Part.json", """{ "components": [{ "is": "RectTransform" }, { "is": "Button" }, { "is": "VistaDoubleClickBinding", "Path": "Fire" }] }"""));
        var (page, model) = (new WorldObject("Page"), new Model());
        page.AddComponent<RootModelView>().SetContext(model);
        var button = Engine.Instantiate(Zarn.Loader.UIPrefabLoader("Part")!, page.Transform).GetComponent<Button>()!;
        var shots = new[] { 0, 0.3, 0.3, 0.2, 0.3, 0.6 }.Select(pause =>
        {
            Engine.StepFor(pause);
            button.OnClick.Raise();
            return model.Shots;
        });
        Assert.Equal([0, 1, 1, 2, 2, 2], shots.ToList());
    }

    [Fact]
    public void CallsWaitForTheMainThreadInTheirOrderWhateverFails()
    {
        using var log = new LogCapture();
        List<object?> calls = [];
        MainThreadDispatcher.DispatchToMainThread(calls.Add, "before the first scene");
        MainThreadDispatchHelper.OnRuntimeMethodLoad();
        var worker = new Thread(() =>
        {
            MainThreadDispatcher.DispatchToMainThread(() => throw new InvalidOperationException("safe"));
            MainThreadDispatcher.DispatchToMainThread(() => throw new InvalidOperationException("unsafe"), safeMode: false);
            MainThreadDispatcher.DispatchToMainThread(() => MainThreadDispatcher.DispatchToMainThread(calls.Add, "from a waiting call"));
            MainThreadDispatcher.DispatchToMainThread(calls.Add, "last");
        });
        worker.Start();
        worker.Join();
        MainThreadDispatcher.DispatchToMainThread(calls.Add, "at once");
        Engine.StepFor(0.1);
        Assert.Equal(["at once", "before the first scene", "from a waiting call", "last"], calls);
        Assert.Equal(2, log.Lines.Count(line => line.StartsWith("Error")));
    }

    sealed class Model : Context
    {
        readonly Property<string> _privateSpeedProperty = new("");

        public string Name { set => _privateSpeedProperty.SetValue(value); }
        public Model? Inner { get; set; }
        public Model? Nothing => null;
        public string Text => "";
        public int Shots { get; private set; }

        bool IsReady() => true;
        void Fire() => Shots++;
        void Overloaded() { }
        void Overloaded(int times) { }
    }

    sealed class Shown : SingleBinding
    {
        public Property<string>? Found { get; private set; }

        public override void Bind() => IsPropertyFound = (Found = FillProperty<Property<string>>(ref Path, "")) != null;

        public override void Unbind() => Found = null;
    }
}
