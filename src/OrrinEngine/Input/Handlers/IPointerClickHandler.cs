namespace OrrinEngine;

/// <summary>Hears when it was pressed and let go in the same place.</summary>
public interface IPointerClickHandler
{
    void OnPointerClick(PointerEvent pointer);
}
