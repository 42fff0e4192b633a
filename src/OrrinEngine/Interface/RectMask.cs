namespace OrrinEngine;

/// <summary>Clips everything below its object to its rectangle, which can have round corners. It needs no extra draw calls.</summary>
public sealed class RectMask : SceneBehaviour, IRaycastFilter
{
    /// <summary>Corner radius in interface units.</summary>
    [Stored]
    public float Radius { get; set; }

    public bool IsRaycastLocationValid(Vector2 screenPoint, Camera? camera) =>
        Transform is not RectTransform rect || rect.ContainsScreenPoint(screenPoint, camera);

    protected internal override void OnEnabled() => RectTransform.TreeVersion++;

    protected internal override void OnDisabled() => RectTransform.TreeVersion++;
}
