namespace OrrinEngine;

/// <summary>Shows what is below its object only inside its rectangle, which may have round corners. Costs next to nothing.</summary>
public sealed class RectMask : SceneBehaviour, IRaycastFilter
{
    /// <summary>Of the corners, in interface units.</summary>
    [Stored]
    public float Radius { get; set; }

    public bool IsRaycastLocationValid(Vector2 screenPoint, Camera? camera) =>
        Transform is not RectTransform rect || rect.ContainsScreenPoint(screenPoint, camera);

    protected internal override void OnEnabled() => RectTransform.TreeVersion++;

    protected internal override void OnDisabled() => RectTransform.TreeVersion++;
}
