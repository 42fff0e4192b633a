namespace OrrinEngine;

/// <summary>Hears when a pointer leaves its object with all that is below it in the tree.</summary>
public interface IPointerExitHandler
{
    void OnPointerExit(PointerEvent pointer);
}
