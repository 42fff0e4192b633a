using VistaExtend;

namespace UIBinding;

/// <summary>Lets a toggle switch only when a command returns true.</summary>
public class VistaAdvancedToggleClickBinding : FuncBinding
{
    [Stored] public AdvancedToggle? Toggle;

    public override void Bind()
    {
        base.Bind();
        if (Func != null && Toggle.Exists()) Toggle.OnClick = Func;
    }

    protected override void FindWidgets() => FindWidget(ref Toggle);
}
