/*
 * Reports a preferred size that is measured in advance, one axis at a time.
 * `CalculateHorizontalLayout` and `CalculateVerticalLayout` pass their axis's rule to `Measure`,
 * which stores the result in `preferred`, and the size properties only read it. A size is
 * therefore as old as the last measurement of its axis.
 */
namespace VistaExtend;

/// <summary>A layout element that computes its preferred size by a rule for each axis. It has no minimum and no flexible size.</summary>
public class LayoutContentFitElement : LayoutElement
{
    [Stored("fixedWidth")] float m_FixedWidth;
    [Stored("fixedHeight")] float m_FixedHeight;
    [Stored("horizontalCalcType")] CalcSizeType m_HorizontalCalcType;
    [Stored("verticalCalcType")] CalcSizeType m_VerticalCalcType;
    [Stored("assignedChild")] RectTransform? m_AssignedChild;

    Vector2 preferred = Vector2.Zero; // the compiler would call it unassigned: it overlooks writes by index
    /// <summary>
    /// Shared by both axes: each measurement sets it by the rule of the axis just measured.
    /// </summary>
    int priority = 1;

    public float FixedWidth { get => m_FixedWidth; set => Set(ref m_FixedWidth, value); }

    public float FixedHeight { get => m_FixedHeight; set => Set(ref m_FixedHeight, value); }

    public CalcSizeType HorizontalCalcType { get => m_HorizontalCalcType; set => Set(ref m_HorizontalCalcType, value); }

    public CalcSizeType VerticalCalcType { get => m_VerticalCalcType; set => Set(ref m_VerticalCalcType, value); }

    public RectTransform? AssignedChild { get => m_AssignedChild; set => Set(ref m_AssignedChild, value); }

    public override float MinWidth => 0;

    public override float MinHeight => 0;

    public override float PreferredWidth => preferred.X;

    public override float PreferredHeight => preferred.Y;

    public override float FlexibleWidth => 0;

    public override float FlexibleHeight => 0;

    public override int LayoutPriority => priority;

    public override void CalculateHorizontalLayout() => Measure(0, m_HorizontalCalcType, m_FixedWidth);

    public override void CalculateVerticalLayout() => Measure(1, m_VerticalCalcType, m_FixedHeight);

    void Measure(int axis, CalcSizeType rule, float fixedSize)
    {
        var own = RectTransform.Of(this);
        // Must precede the switch, because `LayoutSizes.Preferred` can come across this element as
        // well. At -1 it ranks below elements of priority 0 or higher; under the other rules, 1
        // ranks it above those of 0.
        priority = rule == CalcSizeType.SelfPreferred ? -1 : 1;
        preferred[axis] = 0; // its last answer must not count as the object's own
        // `AssignedChild` without an existing child falls through to 0. The child rules read
        // current rectangles, not preferred sizes, and add no spacing.
        preferred[axis] = rule switch
        {
            CalcSizeType.SelfRect => own.Rect.Size[axis],
            CalcSizeType.SelfPreferred => LayoutSizes.Preferred(own, axis),
            CalcSizeType.Fixed => fixedSize,
            CalcSizeType.SumChildren => Combine(axis, static (a, b) => a + b),
            CalcSizeType.MaxChild => Combine(axis, Math.Max),
            CalcSizeType.MinChild => Combine(axis, Math.Min),
            CalcSizeType.AssignedChild when m_AssignedChild.Exists() => m_AssignedChild.Rect.Size[axis],
            _ => 0,
        };
    }

    /// <summary>Folds the sizes of the active children; 0 without any.</summary>
    float Combine(int axis, Func<float, float, float> combine)
    {
        // Null means that no child has been counted yet. Starting from 0 would make `MinChild`
        // return 0 for children of 30, 50 and 20, instead of 20; `SumChildren` gives 100 and
        // `MaxChild` 50.
        float? result = null;
        for (var i = 0; i < Transform.ChildCount; i++)
            if (Transform.Child(i) is RectTransform { WorldObject.ActiveInScene: true } child)
                result = result is { } before ? combine(before, child.Rect.Size[axis]) : child.Rect.Size[axis];

        return result ?? 0;
    }
}
