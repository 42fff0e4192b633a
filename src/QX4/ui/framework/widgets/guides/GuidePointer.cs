namespace Zarn;

/// <summary>Keeps the hole of a tutorial mask over a widget, with a pointer at the hole's upper edge.</summary>
public class GuidePointer : SceneBehaviour
{
    [Stored] public RectTransform? Target;
    [Stored] public TutorialAreaMask? Mask;
    [Stored] public HangarGuideFinger? Finger;

    /// <summary>Distance between the widget and the hole's edge.</summary>
    [Stored] public float Margin = 12;

    protected override void OnStart() => Finger.OrNull()?.BindParentTransform(Target);

    protected override void OnLateUpdate()
    {
        if (!Target.Exists() || !Mask.Exists() || !Finger.Exists()) return;
        var center = Mask.RectTransform.GetWorldPointInWidget(Target.GetWidgetWorldPoint());
        var size = Target.Rect.Size + new Vector2(2 * Margin);
        Mask.UpdateClickableArea(Target, center.X, center.Y, size.X, size.Y);
        Finger.Transform.Position = Mask.Transform.TransformPoint(center + Vector3.UnitY * size.Y / 2);
        Finger.DoUpdate();
    }
}
