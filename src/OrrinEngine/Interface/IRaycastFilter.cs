namespace OrrinEngine;

/// <summary>Can let pointers pass through graphics on its object and below it.</summary>
public interface IRaycastFilter
{
    /// <returns>False when a pointer at this screen point goes through.</returns>
    bool IsRaycastLocationValid(Vector2 screenPoint, Camera? camera);
}
