/// <summary>Base of the game's rows and columns. Derived classes decide how a child is measured and whose size is set.</summary>
public abstract class StackLayoutGroup : LayoutGroup
{
    [Stored("spacing")] protected float m_Spacing = 15;

    readonly bool[] outLimit = new bool[2];

    /// <summary>The gap between neighbours.</summary>
    public float spacing { get => m_Spacing; set => Set(ref m_Spacing, value); }

    /// <summary>True for each axis on which the children need more space than the group's size delta.</summary>
    public bool[] OutLimit => outLimit;

    /// <summary>The stacking axis: 0 for a row, 1 for a column.</summary>
    protected abstract int StackAxis { get; }

    public override void CalculateHorizontalLayout()
    {
        base.CalculateHorizontalLayout();
        CalcAlongAxis(0);
    }

    public override void CalculateVerticalLayout() => CalcAlongAxis(1);

    public override void SetHorizontalLayout() => SetChildrenAlongAxis(0);

    public override void SetVerticalLayout() => SetChildrenAlongAxis(1);

    protected abstract WantedSize GetChildSizes(RectTransform child, int axis);

    /// <summary>True if the group sets the child's size along an axis.</summary>
    protected abstract bool IsControlledChild(RectTransform child, int axis);

    /// <summary>The space for the children along an axis.</summary>
    protected virtual float RoomOn(int axis) => RectTransform.Rect.Size[axis];

    /// <summary>The size that the group reports across its stacking axis, given what its largest child needs.</summary>
    protected virtual float LimitAcross(float total) => total;

    /// <summary>A child's length along the stacking axis, given its share and the space that is left.</summary>
    protected virtual float LengthAlong(RectTransform child, WantedSize wanted, float share, float roomLeft) => share;

    protected virtual float LengthAcross(WantedSize wanted, float room, float inner) =>
        inner < wanted.Min ? wanted.Min : Math.Min(inner, wanted.Flexible > 0 ? room : wanted.Preferred);

    protected virtual void SetChildrenAlongAxis(int axis)
    {
        var room = RoomOn(axis);
        var total = new WantedSize(TotalMin(axis), TotalPreferred(axis), TotalFlexible(axis));
        var position = total.Unused(room) > 0 ? StartOf(axis, total.Preferred - PaddingOn(axis)) : axis == 0 ? Padding.Left : Padding.Top;
        foreach (var child in Children)
        {
            var wanted = GetChildSizes(child, axis);
            var length = axis == StackAxis
                ? LengthAlong(child, wanted, wanted.ShareOf(room, total), room - position)
                : LengthAcross(wanted, room, room - PaddingOn(axis));
            var start = axis == StackAxis ? position : StartOf(axis, length);
            if (IsControlledChild(child, axis)) child.Place(axis, start, length);
            else Place(child, axis, start + AlignmentOn(axis) * (length - child.SizeDelta[axis]));
            position += length + m_Spacing;
        }
    }

    /// <summary>A child's visible size: its size delta multiplied by its scale.</summary>
    protected static float GetMinSize(RectTransform child, int axis) => child.SizeDelta[axis] * child.LocalScale[axis];

    void CalcAlongAxis(int axis)
    {
        var isAlong = axis == StackAxis;
        var sum = Vector3.Zero;
        foreach (var child in Children)
        {
            var (min, preferred, flexible) = GetChildSizes(child, axis);
            var wanted = new Vector3(min, Math.Max(min, preferred), flexible);
            sum = isAlong ? sum + wanted : Vector3.Max(sum, wanted);
        }

        var around = PaddingOn(axis) + (isAlong ? Math.Max(0, Children.Count - 1) * m_Spacing : 0);
        if (isAlong) SetTotals(axis, sum.X + around, sum.Y + around, sum.Z);
        else SetTotals(axis, LimitAcross(sum.X + around), LimitAcross(sum.Y + around), sum.Z);
        outLimit[axis] = RectTransform.SizeDelta[axis] < TotalPreferred(axis);
    }
}
