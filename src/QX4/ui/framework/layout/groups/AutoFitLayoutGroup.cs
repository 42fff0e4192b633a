namespace VistaExtend;

/// <summary>Stacks its children at their preferred sizes. It either limits them to its own size or grows to hold them.</summary>
public class AutoFitLayoutGroup : StackLayoutGroup
{
    /// <summary>Children whose length along the stacking axis isn't changed.</summary>
    [Stored] public List<RectTransform>? IgnoreControlAlongAxisChildren;

    [Stored("direction")] Axis m_Direction = Axis.Y;
    [Stored("containerStyle")] AutoFitType m_ContainerStyle;
    [Stored("controlChildOtherAxisSize")] bool m_ControlChildOtherAxisSize;
    [Stored("expandChildOtherAxisSize")] bool m_ExpandChildOtherAxisSize;
    [Stored("lastChildForceExpand")] bool m_LastChildForceExpand;

    public Axis Direction { get => m_Direction; set => Set(ref m_Direction, value); }

    public AutoFitType ContainerStyle { get => m_ContainerStyle; set => Set(ref m_ContainerStyle, value); }

    public bool ControlChildOtherAxisSize { get => m_ControlChildOtherAxisSize; set => Set(ref m_ControlChildOtherAxisSize, value); }

    /// <summary>Makes the children fill the group across the stacking axis, if <see cref="ControlChildOtherAxisSize"/> is set.</summary>
    public bool ExpandChildOtherAxisSize { get => m_ExpandChildOtherAxisSize; set => Set(ref m_ExpandChildOtherAxisSize, value); }

    /// <summary>Extends the last child to the end of a container with fixed size.</summary>
    public bool LastChildForceExpand { get => m_LastChildForceExpand; set => Set(ref m_LastChildForceExpand, value); }

    protected override int StackAxis => m_Direction == Axis.X ? 0 : 1;

    protected override bool IsControlledChild(RectTransform child, int axis) =>
        axis == StackAxis ? IgnoreControlAlongAxisChildren?.Contains(child) != true : m_ControlChildOtherAxisSize;

    protected override WantedSize GetChildSizes(RectTransform child, int axis) =>
        WantedSize.Exactly(IsControlledChild(child, axis) ? LayoutSizes.Preferred(child, axis) : GetMinSize(child, axis));

    protected override float LengthAlong(RectTransform child, WantedSize wanted, float share, float roomLeft)
    {
        var fills = m_LastChildForceExpand && m_ContainerStyle == AutoFitType.ContainerFixed && child == Children[^1] && IsControlledChild(child, StackAxis);
        return Math.Max(0, fills ? roomLeft : Math.Min(share, roomLeft));
    }

    protected override float LengthAcross(WantedSize wanted, float room, float inner) =>
        m_ControlChildOtherAxisSize && m_ExpandChildOtherAxisSize ? inner : wanted.Preferred;

    protected override void SetChildrenAlongAxis(int axis)
    {
        if (m_ContainerStyle == AutoFitType.ContainerExpand && axis == StackAxis) RectTransform.SetSize(axis, TotalPreferred(axis));
        base.SetChildrenAlongAxis(axis);
    }
}
