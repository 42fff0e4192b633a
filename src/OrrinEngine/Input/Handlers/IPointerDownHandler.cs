namespace OrrinEngine;

/// <summary>Hears when it is pressed. The event lives on until the release and keeps its position current.</summary>
public interface IPointerDownHandler
{
    void OnPointerDown(PointerEvent pointer);
}
