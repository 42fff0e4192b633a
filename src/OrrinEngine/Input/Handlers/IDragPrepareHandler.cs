namespace OrrinEngine;

/// <summary>Hears when something that a drag may follow was pressed: the place to stop a movement or to waive the threshold.</summary>
public interface IDragPrepareHandler
{
    void OnDragPrepared(PointerEvent pointer);
}
