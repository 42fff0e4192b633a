/// <summary>A column of texts and pictures, such as a speech bubble. It can limit its width and resize its background.</summary>
public class VerticalTextLayoutGroup : PictureStackLayoutGroup
{
    /// <summary>Uses the preferred size, and sets the height of <see cref="parentRect"/> accordingly.</summary>
    [Stored] public bool modifyParentSize;

    [Stored] public RectTransform? parentRect;

    /// <summary>Extra height of <see cref="parentRect"/>.</summary>
    [Stored] public float extraSpace = 40;

    /// <summary>Largest preferred width; 0 for no limit.</summary>
    [Stored] public float limitChildPreferWidth;

    protected override int StackAxis => 1;

    protected override float PictureSize(RectTransform child, int axis) => child.SizeDelta[axis];

    protected override float RoomOn(int axis) => modifyParentSize ? TotalPreferred(axis) : base.RoomOn(axis);

    protected override float LimitAcross(float total) => limitChildPreferWidth > 0.5f ? Math.Min(total, limitChildPreferWidth) : total;

    protected override void SetChildrenAlongAxis(int axis)
    {
        base.SetChildrenAlongAxis(axis);
        if (axis == StackAxis && modifyParentSize && parentRect.Exists()) parentRect.SetSize(axis, RoomOn(axis) + extraSpace);
    }
}
