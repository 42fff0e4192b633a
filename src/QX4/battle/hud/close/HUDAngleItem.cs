using UIBinding;

namespace Zarn;

/// <summary>A rung of the pitch ladder.</summary>
public class HUDAngleItem : ItemContext
{
    readonly FloatProperty _privateDegreeProperty = new();
    readonly IntProperty _privateDataIndexProperty = new();

    /// <summary>Above the horizon.</summary>
    public float Degree { get => _privateDegreeProperty.GetValue(); set => _privateDegreeProperty.SetValue(value); }

    /// <summary>Rungs above the horizon.</summary>
    public int DataIndex { get => _privateDataIndexProperty.GetValue(); set => _privateDataIndexProperty.SetValue(value); }
}
