namespace UIBinding;

/// <summary>Declares a <see cref="RadioButtonBinding"/> that works both ways.</summary>
public class LuaRadioButtonBinding : LuaBindingBase
{
    [Stored] public VistaExtend.RadioButton? RadioButton;

    protected override Type TwinType => typeof(RadioButtonBinding);

    protected override void Configure(SceneBehaviour twin) => ((RadioButtonBinding)twin).Direction = BindingDirection.TwoWay;
}
