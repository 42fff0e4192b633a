/// <summary>A list that is refreshed by pulling it down and releasing it.</summary>
public class ScrollRectRef : ScrollRect
{
    const float SprungBack = 0.01f;

    /// <summary>Distance in units by which it has to be pulled.</summary>
    [Stored] public float LimitOffset = 100;

    /// <summary>Called when the list has returned to its upper end.</summary>
    public Action? OnRefresh;

    bool isDrag;
    bool needRefresh;
    float lastOffsetY;

    public override void OnBeginDrag(PointerEvent pointer)
    {
        base.OnBeginDrag(pointer);
        lastOffsetY = 0;
        isDrag = true;
        needRefresh = false;
    }

    public override void OnEndDrag(PointerEvent pointer)
    {
        base.OnEndDrag(pointer);
        isDrag = false;
        if (Content.Exists() && Content.Rect.Height * (lastOffsetY - 1) > LimitOffset) needRefresh = true;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        OnValueChanged.AddListener(ScrollValueChanged);
    }

    protected override void OnLateUpdate()
    {
        base.OnLateUpdate();
        if (!needRefresh || MathF.Abs(VerticalNormalizedPosition - 1) > SprungBack) return;
        needRefresh = false;
        OnRefresh?.Invoke();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        OnRefresh = null;
        OnValueChanged.RemoveAllListeners();
    }

    void ScrollValueChanged(Vector2 position)
    {
        if (isDrag) lastOffsetY = position.Y;
    }
}
