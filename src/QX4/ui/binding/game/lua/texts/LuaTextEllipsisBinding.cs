/*
 * Stores a format that is null until set, unlike the one in LuaTextBinding.
 */
namespace UIBinding;

/// <summary>Declares a <see cref="VistaTextEllipsisBinding"/>.</summary>
public class LuaTextEllipsisBinding : LuaBindingBase
{
    [Stored] public string? Format;

    protected override Type TwinType => typeof(VistaTextEllipsisBinding);
}
