/*
 * Stores one colour for each state; both start white, so the states don't differ until one is set.
 */
namespace UIBinding;

/// <summary>Declares a <see cref="VistaActiveColorBinding"/>.</summary>
public class LuaActiveColorBinding : LuaBoolBinding
{
    [Stored] public Color ActiveColor = Color.White;
    [Stored] public Color DeactiveColor = Color.White;
    [Stored] public Graphic? Graphic;

    protected override Type TwinType => typeof(VistaActiveColorBinding);
}
