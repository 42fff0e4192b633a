using UIBinding;

/// <summary>Base of bubbles. The root is at the edge of the widget that opened it (the caller), and the body lies beside that, within the screen.</summary>
public class AbstractBubble : AbstractPage
{
    /// <summary>Distance between the caller and the body.</summary>
    protected const float ArrowLength = 11.5f;

    [Stored] public RectTransform? bodyRect;

    /// <summary>The bubble's text. The field isn't private, because bindings wouldn't find it on derived classes.</summary>
    protected readonly Property<string> _privateTipProperty = new();

    BubbleDirection direction;

    public string Tip { get => _privateTipProperty.GetValue() ?? ""; set => _privateTipProperty.SetValue(value); }

    /// <summary>The direction from the caller to the body.</summary>
    protected Vector2 Outward => BubbleManager.WayOf(direction);

    public virtual void PlaceArrowAndBody() => PlaceBody();

    protected override void OnCreate() { }

    protected override void OnBringIn()
    {
        Tip = Param.PopGet("tip", "")!;
        direction = Param.PopGet("direction", BubbleDirection.Top);
    }

    protected virtual void PlaceBody()
    {
        if (!bodyRect.Exists()) return;
        LayoutRebuilder.RebuildNow(bodyRect); // its size may follow the new tip
        bodyRect.Pivot = (Vector2.One - Outward) / 2;
        var offset = Outward * ArrowLength + Param.PopGet("extraOffset", Vector2.Zero);
        var root = PageMgr.UICam.OrNull()?.WorldToScreenPoint(Transform.Position) ?? Transform.Position;
        bodyRect.AnchoredPosition = offset + BubbleManager.CalcBodyAdjustScreenOffset(offset, root.AsVector2(), bodyRect.Rect.Size, bodyRect.Pivot);
    }
}
