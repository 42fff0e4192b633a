/*
 * Sizes the child when the component is enabled and again whenever its own rectangle changes, only
 * on the axes chosen for fitting.
 */
namespace VistaExtend;

/// <summary>Keeps a child at the size of its own rectangle minus a padding, but not below a minimum.</summary>
public class ChildStretchFitter : SceneBehaviour
{
    [Stored] public RectTransform? childRect;
    [Stored] public RectOffset padding;
    [Stored] public bool horizontalFit;
    [Stored] public bool verticalFit;
    [Stored] public Vector2 minSize;

    protected override void OnEnabled()
    {
        if (!childRect.Exists()) return;
        (childRect.AnchorMin, childRect.AnchorMax) = (Centred(childRect.AnchorMin), Centred(childRect.AnchorMax));
        OnRectChanged();

        Vector2 Centred(Vector2 anchor) => new(horizontalFit ? 0.5f : anchor.X, verticalFit ? 0.5f : anchor.Y);
    }

    protected override void OnRectChanged()
    {
        if (!childRect.Exists()) return;
        // A 300 by 100 rectangle with 20 by 10 padding gives 280 by 90; a minimum height of 95
        // makes that 280 by 95.
        var size = Vector2.Max(minSize, RectTransform.Of(this).Rect.Size - new Vector2(padding.Horizontal, padding.Vertical));
        if (horizontalFit) childRect.SetSize(0, size.X);
        if (verticalFit) childRect.SetSize(1, size.Y);
    }
}
