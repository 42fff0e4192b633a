/*
 * The interval is a double here but a float in the twin, so the base class converts it while
 * copying.
 */
namespace UIBinding;

/// <summary>Declares a <see cref="LinkTextOnClickBinding"/>.</summary>
public class LuaLinkTextOnClickBinding : LuaBindingBase
{
    [Stored] public bool Block;
    [Stored] public double ClickInterval = 0.5;
    [Stored] public string? parentLua;

    protected override Type TwinType => typeof(LinkTextOnClickBinding);
}
