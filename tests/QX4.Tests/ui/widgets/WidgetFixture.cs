using Zarn;

namespace QX4.Tests.UI;

/// <summary>The game's UI root at one pixel a unit, with a mouse and a keyboard.</summary>
public abstract class WidgetFixture
{
    protected WidgetFixture()
    {
        Engine.Reset();
        Screen.SetResolution(1920, 1080);
        Input.Source = Hands;
        PageMgr.PageLoader = Loader.UIPrefabLoader;
        Engine.Instantiate(Loader.UIPrefabLoader("UIRoot")!);
        Root = PageMgr.GetPageRootParent(PageType.BasePage)!;
        Engine.Step();
    }

    protected ManualInput Hands { get; } = new();

    protected Transform Root { get; }

    /// <summary>A widget that is set up before it is created, as one from a template is.</summary>
    protected T Add<T>(Action<T>? setUp = null, float width = 200, float height = 100, Transform? parent = null) where T : Component, new()
    {
        var holder = new WorldObject(typeof(T).Name, parent.OrNull() ?? Root);
        holder.SetActive(false);
        holder.AddComponent<RectTransform>().SizeDelta = new Vector2(width, height);
        var widget = holder.AddComponent<T>();
        if (widget is Selectable) holder.AddComponent<HitArea>();
        setUp?.Invoke(widget);
        holder.SetActive(true);
        return widget;
    }

    protected static Vector2 OnScreen(Component widget, Vector2 local = default) =>
        PageMgr.UICam!.WorldToScreenPoint(widget.Transform.TransformPoint(new Vector3(local, 0))).AsVector2();

    protected void Click(Component widget, Vector2 local = default, MouseButton button = MouseButton.Left)
    {
        Hands.MovePointerTo(OnScreen(widget, local));
        Engine.Step();
        Hands.Press(button);
        Engine.Step();
        Hands.Release(button);
        Engine.Step();
    }

    protected void Tap(Key key)
    {
        Hands.Press(key);
        Engine.Step();
        Hands.Release(key);
        Engine.Step();
    }

    protected static void AssertNear(Vector2 expected, Vector2 actual, float tolerance = 0.01f) =>
        Assert.True(Vector2.Distance(expected, actual) <= tolerance, $"Expected {expected}, was {actual}.");
}
