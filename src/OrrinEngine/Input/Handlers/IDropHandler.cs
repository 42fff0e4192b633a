namespace OrrinEngine;

/// <summary>Hears when something dragged is let go over it.</summary>
public interface IDropHandler
{
    void OnDrop(PointerEvent pointer);
}
