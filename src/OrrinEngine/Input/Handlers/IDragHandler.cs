namespace OrrinEngine;

/// <summary>Follows a pressed pointer, wherever it goes.</summary>
public interface IDragHandler
{
    void OnDrag(PointerEvent pointer);
}
