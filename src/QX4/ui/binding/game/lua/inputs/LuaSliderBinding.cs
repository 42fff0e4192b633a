/*
 * Range settings come from the base declaration; the direction is forced to two-way at each
 * validation, after the copying.
 */
namespace UIBinding;

/// <summary>Declares a two-way <see cref="VistaSliderBinding"/>.</summary>
public class LuaSliderBinding : LuaCustomBoundsNumericBinding
{
    protected override Type TwinType => typeof(VistaSliderBinding);

    protected override void Configure(SceneBehaviour twin) => ((VistaSliderBinding)twin).Direction = BindingDirection.TwoWay;
}
