/*
 * Stores a size switch, on by default, and an image binding string, with VistaLocalScaleBinding as
 * the twin type.
 */
namespace UIBinding;

/// <summary>Declares a <see cref="VistaLocalScaleBinding"/>.</summary>
public class LuaLocalScaleBinding : LuaBindingBase
{
    [Stored] public bool ModifyRectSize = true;
    [Stored] public string ImgBinding = "";

    protected override Type TwinType => typeof(VistaLocalScaleBinding);
}
