namespace VistaExtend;

public enum AutoFitType
{
    /// <summary>The group keeps its size and cuts its children to the room that is left.</summary>
    ContainerFixed,

    /// <summary>The group resizes itself to hold its children.</summary>
    ContainerExpand,
}
