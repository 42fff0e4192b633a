namespace OrrinEngine;

/// <summary>Called when a pointer that was pressed on the object is released, wherever it is then.</summary>
public interface IPointerUpHandler
{
    void OnPointerUp(PointerEvent pointer);
}
