using VistaExtend;

namespace UIBinding;

/// <summary>Lets a dropdown open only when a command returns true.</summary>
public class VistaAdvancedDropdownClickBinding : FuncBinding
{
    [Stored] public AdvancedDropdown? Dropdown;

    public override void Bind()
    {
        base.Bind();
        if (Func != null && Dropdown.Exists()) Dropdown.OnClick = Func;
    }

    protected override void FindWidgets() => FindWidget(ref Dropdown);
}
