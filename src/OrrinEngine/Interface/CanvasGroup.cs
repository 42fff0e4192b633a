namespace OrrinEngine;

/// <summary>Fades everything below its object, and can close it to pointers and input.</summary>
public sealed class CanvasGroup : SceneBehaviour, IRaycastFilter
{
    float alpha = 1;

    [Stored]
    public float Alpha { get => alpha; set => alpha = Math.Clamp(value, 0, 1); }

    /// <summary>Set it to false to disable all widgets below.</summary>
    [Stored]
    public bool Interactable { get; set => Set(ref field, value); } = true;

    /// <summary>Set it to false to let pointers pass through everything below.</summary>
    [Stored]
    public bool BlocksRaycasts { get; set; } = true;

    /// <summary>Ignores canvas groups further up in the tree.</summary>
    [Stored]
    public bool IgnoreParentGroups { get; set => Set(ref field, value); }

    public bool IsRaycastLocationValid(Vector2 screenPoint, Camera? camera) => BlocksRaycasts;

    protected internal override void OnEnabled() => RectTransform.TreeVersion++;

    protected internal override void OnDisabled() => RectTransform.TreeVersion++;

    static void Set(ref bool field, bool value)
    {
        if (field == value) return;
        field = value;
        RectTransform.TreeVersion++;
    }
}
