namespace OrrinEngine;

/// <summary>Called when a pointer leaves the object and everything below it in the tree.</summary>
public interface IPointerExitHandler
{
    void OnPointerExit(PointerEvent pointer);
}
