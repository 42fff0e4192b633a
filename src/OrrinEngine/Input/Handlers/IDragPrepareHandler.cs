namespace OrrinEngine;

/// <summary>Called on a press that may become a drag, for example to stop a movement or to switch off the drag threshold.</summary>
public interface IDragPrepareHandler
{
    void OnDragPrepared(PointerEvent pointer);
}
