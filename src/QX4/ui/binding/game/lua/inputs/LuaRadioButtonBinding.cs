/*
 * Configure runs after the settings are copied and sets the direction at each validation, so the
 * twin is two-way whatever it held before.
 */
namespace UIBinding;

/// <summary>Declares a two-way <see cref="RadioButtonBinding"/>.</summary>
public class LuaRadioButtonBinding : LuaBindingBase
{
    [Stored] public VistaExtend.RadioButton? RadioButton;

    protected override Type TwinType => typeof(RadioButtonBinding);

    protected override void Configure(SceneBehaviour twin) => ((RadioButtonBinding)twin).Direction = BindingDirection.TwoWay;
}
