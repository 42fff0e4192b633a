using UIBinding;

namespace Zarn;

/// <summary>A line of the pitch ladder.</summary>
public class HUDAngleItem : ItemContext
{
    readonly FloatProperty _privateDegreeProperty = new();
    readonly IntProperty _privateDataIndexProperty = new();

    /// <summary>Degrees above the horizon.</summary>
    public float Degree { get => _privateDegreeProperty.GetValue(); set => _privateDegreeProperty.SetValue(value); }

    /// <summary>Index of the line, counted upwards from the horizon.</summary>
    public int DataIndex { get => _privateDataIndexProperty.GetValue(); set => _privateDataIndexProperty.SetValue(value); }
}
