namespace QX4.Tests.UI;

/// <summary>Builds small interfaces for tests.</summary>
static class Parts
{
    /// <summary>Starts an empty world with a canvas whose units are pixels.</summary>
    public static RectTransform NewCanvas()
    {
        Engine.Reset();
        var canvas = new WorldObject("Canvas").AddComponent<Canvas>();
        canvas.Mode = CanvasMode.Overlay;
        return RectTransform.Of(canvas);
    }

    public static RectTransform Part(this Transform parent, float width, float height)
    {
        var part = new WorldObject("Part", parent).AddComponent<RectTransform>();
        part.SizeDelta = new Vector2(width, height);
        return part;
    }

    /// <summary>Adds a component that has its settings before it is created, as one from a template has.</summary>
    public static T With<T>(this Component part, Action<T>? configure = null) where T : Component
    {
        part.WorldObject.SetActive(false);
        var component = part.WorldObject.AddComponent<T>();
        configure?.Invoke(component);
        part.WorldObject.SetActive(true);
        return component;
    }

    public static ScrollRect ScrollView(this Transform parent, float width, float height, bool isHorizontal = false)
    {
        var viewport = parent.Part(width, height).Part(width, height);
        var content = viewport.Part(width, height);
        return viewport.Parent!.With<ScrollRect>(view =>
        {
            view.Viewport = viewport;
            view.Content = content;
            view.Horizontal = isHorizontal;
            view.Vertical = !isHorizontal;
        });
    }

    /// <summary>Left, top, width and height within another part, rounded.</summary>
    public static string BoxIn(this Transform part, Transform frame)
    {
        var (inner, outer) = (((RectTransform)part).Rect, ((RectTransform)frame).Rect);
        var corner = frame.InverseTransformPoint(part.TransformPoint(new Vector3(inner.Min.X, inner.Max.Y, 0)));
        return string.Join(' ', new[] { corner.X - outer.Min.X, outer.Max.Y - corner.Y, inner.Width, inner.Height }.Select(number => (int)MathF.Round(number)));
    }
}
