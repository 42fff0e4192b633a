namespace OrrinEngine;

/// <summary>Hears when what was pressed on it is let go, wherever the pointer is by then.</summary>
public interface IPointerUpHandler
{
    void OnPointerUp(PointerEvent pointer);
}
