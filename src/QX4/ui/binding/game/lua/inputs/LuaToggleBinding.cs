namespace UIBinding;

/// <summary>Declares a <see cref="VistaToggleBinding"/>.</summary>
public class LuaToggleBinding : LuaBoolBinding
{
    protected override Type TwinType => typeof(VistaToggleBinding);
}
