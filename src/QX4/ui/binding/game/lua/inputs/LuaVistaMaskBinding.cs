namespace UIBinding;

/// <summary>Makes the graphic on its object receive clicks and call a command, like the dimmed background of a pop-up.</summary>
public class LuaVistaMaskBinding : LuaBindingBase
{
    [Stored] public bool Block;
    [Stored] public double ClickInterval = 0.5;

    protected override Type TwinType => typeof(VistaOnClickBinding);

    protected override void Configure(SceneBehaviour twin)
    {
        var button = WorldObject.GetOrAddComponent<Button>();
        (button.Transition, button.Navigable) = (WidgetTransition.None, false);
    }
}
