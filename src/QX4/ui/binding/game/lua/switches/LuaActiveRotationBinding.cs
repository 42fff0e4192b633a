/*
 * Stores one set of three angles for each state, with VistaActiveRotationBinding as the twin type.
 */
namespace UIBinding;

/// <summary>Declares a <see cref="VistaActiveRotationBinding"/>.</summary>
public class LuaActiveRotationBinding : LuaBoolBinding
{
    [Stored] public Vector3 ActiveAngles;
    [Stored] public Vector3 DeActiveAngles;

    protected override Type TwinType => typeof(VistaActiveRotationBinding);
}
