namespace OrrinEngine;

/// <summary>Called while a pointer that was pressed on the object moves, wherever it is.</summary>
public interface IDragHandler
{
    void OnDrag(PointerEvent pointer);
}
