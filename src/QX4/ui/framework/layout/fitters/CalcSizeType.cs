namespace VistaExtend;

/// <summary>Where a <see cref="LayoutContentFitElement"/> takes its preferred size from.</summary>
public enum CalcSizeType
{
    SelfRect,

    /// <summary>From the other layout elements on its object.</summary>
    SelfPreferred,
    Fixed,
    SumChildren,
    MaxChild,
    MinChild,
    AssignedChild,
}
