/*
 * Stores the format, text modifier, placement and size settings for a prefab loader, with
 * PrefabLoaderBinding as the twin type.
 */
namespace UIBinding;

/// <summary>Declares a <see cref="PrefabLoaderBinding"/>.</summary>
public class LuaPrefabLoaderBinding : LuaBindingBase
{
    /// <summary>
    /// Custom has an explicit 255, so adding a member after ToLowercase doesn't change its number.
    /// </summary>
    public enum Modifier { None, ToUppercase, ToLowercase, Custom = 255 }

    [Stored] public string Format = "{0}";
    [Stored] public Modifier modifier;
    [Stored] public int SiblingIndex;
    [Stored] public bool ResetPos;
    [Stored] public Vector3 Position;
    [Stored] public bool ResetRotation;
    [Stored] public Quaternion Rotation = Quaternion.Identity;
    [Stored] public bool RestScale;
    [Stored] public Vector3 Scale = Vector3.One;
    [Stored] public Vector2 SizeDelta;

    protected override Type TwinType => typeof(PrefabLoaderBinding);
}
