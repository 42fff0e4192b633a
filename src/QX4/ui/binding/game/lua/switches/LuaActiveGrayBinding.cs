namespace UIBinding;

/// <summary>Declares a <see cref="VistaActiveGrayBinding"/>.</summary>
public class LuaActiveGrayBinding : LuaBoolBinding
{
    protected override Type TwinType => typeof(VistaActiveGrayBinding);
}
