using UIBinding;

namespace Zarn;

/// <summary>A rung of the pitch ladder.</summary>
public class HUDAngleItem : ItemContext
{
    readonly FloatProperty _privateDegreeProperty = new();
    readonly IntProperty _privateDataIndexProperty = new();

    /// <param name="index">Downwards from the horizon.</param>
    public void Show(int index)
    {
        _privateDegreeProperty.SetValue(-10 * index);
        _privateDataIndexProperty.SetValue(-index);
    }
}
