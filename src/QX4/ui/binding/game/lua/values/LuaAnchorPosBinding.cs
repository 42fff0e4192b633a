namespace UIBinding;

/// <summary>Declares a <see cref="VistaAnchorPosBinding"/>.</summary>
public class LuaAnchorPosBinding : LuaBindingBase
{
    protected override Type TwinType => typeof(VistaAnchorPosBinding);
}
