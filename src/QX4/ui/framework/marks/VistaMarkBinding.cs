using System.Globalization;
using UIBinding;

namespace UIMark;

/// <summary>Sets a mark's keys from a text: "id:subKey", or only the sub key. An empty text hides the mark.</summary>
public class VistaMarkBinding : TextBinding
{
    [Stored] public VistaMark? VistaMark;

    protected override void FindWidgets() => FindWidget(ref VistaMark);

    protected override void ApplyNewValue(string newValue)
    {
        if (!VistaMark.Exists()) return;
        if (string.IsNullOrEmpty(newValue))
        {
            (VistaMark.subKey, VistaMark.id) = ("", 0);
            VistaMark.Active(false);
            return;
        }

        var parts = newValue.Split(':');
        VistaMark.subKey = parts[parts.Length == 2 ? 1 : 0];
        if (parts.Length == 2)
        {
            if (!int.TryParse(parts[0], CultureInfo.InvariantCulture, out var id))
            {
                Log.Error($"Id[{newValue}]无法解析为Mark", this);
                return;
            }

            VistaMark.id = id;
        }

        VistaMark.Refresh();
    }
}
