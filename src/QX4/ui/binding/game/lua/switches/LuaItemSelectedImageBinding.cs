/*
 * Stores a template name, a size and a sibling index for the selection image, with
 * VistaItemSelectedImageBinding as the twin type.
 */
namespace UIBinding;

/// <summary>Declares a <see cref="VistaItemSelectedImageBinding"/>.</summary>
public class LuaItemSelectedImageBinding : LuaBoolBinding
{
    [Stored] public string? imgPrefabName;
    [Stored] public Vector2 rectSize;
    [Stored] public int SiblingIndex;

    protected override Type TwinType => typeof(VistaItemSelectedImageBinding);
}
