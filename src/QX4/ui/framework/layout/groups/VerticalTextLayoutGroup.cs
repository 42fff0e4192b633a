/// <summary>A column of texts and pictures, as in a speech bubble. It can cap its width and resize the plate behind it.</summary>
public class VerticalTextLayoutGroup : PictureStackLayoutGroup
{
    /// <summary>Lays out at the preferred size, and gives <see cref="parentRect"/> the resulting height.</summary>
    [Stored] public bool modifyParentSize;

    [Stored] public RectTransform? parentRect;

    /// <summary>Added to the height of <see cref="parentRect"/>.</summary>
    [Stored] public float extraSpace = 40;

    /// <summary>The largest width that the group asks for; 0 is no limit.</summary>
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
