/// <summary>Declares a <see cref="UIMark.VistaMarkBinding"/>.</summary>
public class LuaMarkBinding : UIBinding.LuaBindingBase
{
    protected override Type TwinType => typeof(UIMark.VistaMarkBinding);
}
