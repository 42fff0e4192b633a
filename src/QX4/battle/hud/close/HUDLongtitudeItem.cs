using UIBinding;

namespace Zarn;

/// <summary>A direction on the compass.</summary>
public class HUDLongtitudeItem : ItemContext
{
    public int realIdex;

    readonly Property<string> _privateDirectionProperty = new("");
    readonly BoolProperty _privateVisibleProperty = new();

    public string Direction { get => _privateDirectionProperty.GetValue()!; set => _privateDirectionProperty.SetValue(value); }

    /// <summary>False if the mark would cover the number in the centre.</summary>
    public bool Visible { get => _privateVisibleProperty.GetValue(); set => _privateVisibleProperty.SetValue(value); }
}
