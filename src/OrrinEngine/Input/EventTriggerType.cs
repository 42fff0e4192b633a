namespace OrrinEngine;

/// <summary>The events that an <see cref="EventTrigger"/> can pass on.</summary>
public enum EventTriggerType
{
    PointerEnter, PointerExit, PointerDown, PointerUp, PointerClick,
    BeginDrag, Drag, EndDrag, Drop, Scroll,
    Select, Deselect, Move, Submit, Cancel,
}
