namespace VistaExtend;

/// <summary>The source of a <see cref="LayoutContentFitElement"/>'s preferred size.</summary>
public enum CalcSizeType
{
    SelfRect,

    /// <summary>The other layout elements on the same object.</summary>
    SelfPreferred,
    Fixed,
    SumChildren,
    MaxChild,
    MinChild,
    AssignedChild,
}
