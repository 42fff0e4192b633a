namespace OrrinEngine;

/// <summary>Hears when a pressed pointer has moved far enough for a drag. Comes only to objects with an <see cref="IDragHandler"/>.</summary>
public interface IBeginDragHandler
{
    void OnBeginDrag(PointerEvent pointer);
}
