namespace VistaExtend;

public enum AutoFitType
{
    /// <summary>The group keeps its size and limits its children to the available space.</summary>
    ContainerFixed,

    /// <summary>The group grows to hold its children.</summary>
    ContainerExpand,
}
