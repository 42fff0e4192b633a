using Zarn;

namespace UIBinding;

/// <summary>Shows an image behind its object's other children while its value is true. It is created on first use.</summary>
public class VistaItemSelectedImageBinding : BooleanBinding
{
    [Stored] public string? imgPrefabName;

    /// <summary>The image's size; zero keeps the template's.</summary>
    [Stored] public Vector2 rectSize;

    [Stored] public int SiblingIndex;

    WorldObject? selection;

    protected override void ApplyNewValue(bool newValue)
    {
        if (string.IsNullOrEmpty(imgPrefabName)) return;
        if (newValue && !selection.Exists())
            selection = new Placement(SiblingIndex, Vector3.Zero, Quaternion.Identity, Vector3.One, rectSize).Copy(Loader.UIPrefabLoader(imgPrefabName), Transform);

        selection.OrNull()?.GetComponent<Image>().OrNull()?.Enabled = newValue;
    }
}
