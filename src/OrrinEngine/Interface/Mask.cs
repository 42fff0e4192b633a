namespace OrrinEngine;

/// <summary>Shows everything below its object only where the image on the object is opaque. Costs extra draw calls; <see cref="RectMask"/> doesn't.</summary>
public sealed class Mask : SceneBehaviour, IRaycastFilter
{
    /// <summary>False hides the image itself.</summary>
    [Stored]
    public bool ShowMaskGraphic { get; set; } = true;

    public bool IsRaycastLocationValid(Vector2 screenPoint, Camera? camera) =>
        Transform is not RectTransform rect || rect.ContainsScreenPoint(screenPoint, camera);

    protected internal override void OnEnabled() => RectTransform.TreeVersion++;

    protected internal override void OnDisabled() => RectTransform.TreeVersion++;
}
