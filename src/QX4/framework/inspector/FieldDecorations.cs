namespace Zarn.Inspector;

/// <summary>Shows the field in a colour.</summary>
public sealed class ColorMeAttribute(float r, float g, float b, float a) : FieldDecorationAttribute
{
    public readonly Color Color = new(r, g, b, a);

    public ColorMeAttribute(AttributeColor color) : this(Utils.GetColor(color))
    {
    }

    ColorMeAttribute(Color color) : this(color.R, color.G, color.B, color.A)
    {
    }
}

/// <summary>Shows the members of the referenced object below the field.</summary>
public sealed class EmbeddedInspectorAttribute(bool isEditable) : FieldDecorationAttribute
{
    public bool IsEditable { get; set; } = isEditable;
}

/// <summary>Shows an enumeration with a label and its options in a custom order.</summary>
public sealed class EnumLabelAttribute(string label, params int[] orders) : FieldDecorationAttribute
{
    public readonly string Label = label;
    public readonly int[] Orders = orders;
}

/// <summary>Begins a foldable group.</summary>
public sealed class FoldoutAttribute(string name, bool foldEverything = false) : FieldDecorationAttribute
{
    /// <summary>Adds all following fields to the group.</summary>
    public readonly bool FoldEverything = foldEverything;

    public readonly string Name = name;
}

/// <summary>Shows an object in place of its reference.</summary>
public sealed class InspectInlineAttribute : FieldDecorationAttribute
{
    public bool CanEditRemoteTarget;
    public bool CanCreateSubasset;
}

public sealed class LabelAttribute(string label) : FieldDecorationAttribute
{
    public readonly string Label = label;
}

/// <summary>Shows a number as a choice of layers.</summary>
public sealed class LayerAttribute : FieldDecorationAttribute;

/// <summary>Shows a number as a choice of sorting layers.</summary>
public sealed class SortingLayerAttribute : FieldDecorationAttribute;

/// <summary>Shows a text as a choice of tags.</summary>
public sealed class TagAttribute : FieldDecorationAttribute;

public sealed class InspectorReadOnly(InspectorDiplayMode mode) : FieldDecorationAttribute
{
    public readonly InspectorDiplayMode Mode = mode;
}

/// <summary>Shows a slider that calls a method when it moves.</summary>
public sealed class ScaleAttribute(string callback, float min, float max) : FieldDecorationAttribute
{
    public readonly string ValueChangeCallback = callback;
    public readonly float Max = max;
    public readonly float Min = min;
}

/// <summary>Sets the value through a property.</summary>
public sealed class SetPropertyAttribute(string name) : FieldDecorationAttribute
{
    public string Name { get; } = name;

    public bool IsDirty { get; set; }
}

/// <summary>Distributes the fields over tabs.</summary>
public sealed class TabAttribute(params string[] tabNames) : FieldDecorationAttribute
{
    public readonly string[] TabNames = tabNames;
}
