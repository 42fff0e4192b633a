namespace VistaExtend;

/// <summary>A size fitter for a scroll view's content. The view is elastic only while the content is larger than the viewport.</summary>
public class ScrollViewMoveTypeFitter : ContentSizeFitter
{
    ScrollRect? scroll;

    public ScrollRect? Scroll => scroll.Exists() ? scroll : scroll = GetComponentInParent<ScrollRect>();

    /// <summary>Updates the movement type. If the view scrolls along both axes, the width decides.</summary>
    public void CheckInteractable()
    {
        if (Scroll.OrNull() is not { } scroll || !scroll.Horizontal && !scroll.Vertical) return;
        var axis = scroll.Horizontal ? 0 : 1;
        scroll.Movement = RectTransform.Rect.Size[axis] > scroll.ViewRect.Rect.Size[axis] + 1 ? ScrollMovement.Elastic : ScrollMovement.Clamped;
    }

    protected override void OnStart() => CheckInteractable();

    protected override void OnRectChanged()
    {
        base.OnRectChanged();
        CheckInteractable();
    }
}
