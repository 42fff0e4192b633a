/*
 * Stores a minimum and a maximum offset for each state, so four corners in all, with
 * VistaActiveAnchoredRectBinding as the twin type.
 */
namespace UIBinding;

/// <summary>Declares a <see cref="ZarnGUI.VistaActiveAnchoredRectBinding"/>.</summary>
public class LuaActiveAnchorRectBinding : LuaBoolBinding
{
    [Stored] public Vector2 ActiveOffsetMin;
    [Stored] public Vector2 ActiveOffsetMax;
    [Stored] public Vector2 DeactiveOffsetMin;
    [Stored] public Vector2 DeactiveOffsetMax;

    protected override Type TwinType => typeof(ZarnGUI.VistaActiveAnchoredRectBinding);
}
