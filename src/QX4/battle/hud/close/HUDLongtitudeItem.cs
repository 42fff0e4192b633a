using UIBinding;

namespace Zarn;

/// <summary>A direction on the compass.</summary>
public class HUDLongtitudeItem : ItemContext
{
    public int realIdex;

    readonly Property<string> _privateDirectionProperty = new("");
    readonly BoolProperty _privateVisibleProperty = new();

    public void Show(int index, string direction, bool isVisible)
    {
        realIdex = index;
        _privateDirectionProperty.SetValue(direction);
        _privateVisibleProperty.SetValue(isVisible);
    }
}
