namespace OrrinEngine;

/// <summary>Lets pointers pass through a graphic on the same object or below it.</summary>
public interface IRaycastFilter
{
    /// <returns>False when a pointer at this screen point goes through.</returns>
    bool IsRaycastLocationValid(Vector2 screenPoint, Camera? camera);
}
