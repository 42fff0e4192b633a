/*
 * The base class copies these settings at each validation. Zero and false are copied too and
 * replace the twin's values; only null references leave them alone.
 */
namespace UIBinding;

/// <summary>Declares a <see cref="VistaItemSelectedBinding"/>.</summary>
public class LuaItemSelectedBinding : LuaBindingBase
{
    [Stored] public RectTransform? parentRect;
    [Stored] public RectTransform? tempRect;
    [Stored] public Vector3 anchorPos;
    [Stored] public bool defaultShow = true;
    [Stored] public bool oddDiffEven;
    [Stored] public Vector3 evenOffset;
    [Stored] public int sibling;

    protected override Type TwinType => typeof(VistaItemSelectedBinding);
}
