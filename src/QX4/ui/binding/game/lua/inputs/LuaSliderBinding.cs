namespace UIBinding;

/// <summary>Declares a <see cref="VistaSliderBinding"/> that works both ways.</summary>
public class LuaSliderBinding : LuaCustomBoundsNumericBinding
{
    protected override Type TwinType => typeof(VistaSliderBinding);

    protected override void Configure(SceneBehaviour twin) => ((VistaSliderBinding)twin).Direction = BindingDirection.TwoWay;
}
