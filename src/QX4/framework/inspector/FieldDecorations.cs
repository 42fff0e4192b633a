namespace Zarn.Inspector;

/// <summary>Shown in a tint.</summary>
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

/// <summary>Shows the members of the object that the field refers to.</summary>
public sealed class EmbeddedInspectorAttribute(bool isEditable) : FieldDecorationAttribute
{
    public bool IsEditable { get; set; } = isEditable;
}

/// <summary>An enumeration under a label, its options in an order of their own.</summary>
public sealed class EnumLabelAttribute(string label, params int[] orders) : FieldDecorationAttribute
{
    public readonly string Label = label;
    public readonly int[] Orders = orders;
}

/// <summary>Begins a group that can be folded.</summary>
public sealed class FoldoutAttribute(string name, bool foldEverything = false) : FieldDecorationAttribute
{
    /// <summary>Takes the fields that follow in, too.</summary>
    public readonly bool FoldEverything = foldEverything;

    public readonly string Name = name;
}

/// <summary>Shows an object in the place of its reference.</summary>
public sealed class InspectInlineAttribute : FieldDecorationAttribute
{
    public bool CanEditRemoteTarget;
    public bool CanCreateSubasset;
}

public sealed class LabelAttribute(string label) : FieldDecorationAttribute
{
    public readonly string Label = label;
}

/// <summary>A number chosen from the layers.</summary>
public sealed class LayerAttribute : FieldDecorationAttribute;

/// <summary>A number chosen from the sorting layers.</summary>
public sealed class SortingLayerAttribute : FieldDecorationAttribute;

/// <summary>A text chosen from the tags.</summary>
public sealed class TagAttribute : FieldDecorationAttribute;

public sealed class InspectorReadOnly(InspectorDiplayMode mode) : FieldDecorationAttribute
{
    public readonly InspectorDiplayMode Mode = mode;
}

/// <summary>A slider that calls a method when it moves.</summary>
public sealed class ScaleAttribute(string callback, float min, float max) : FieldDecorationAttribute
{
    public readonly string ValueChangeCallback = callback;
    public readonly float Max = max;
    public readonly float Min = min;
}

/// <summary>Edits go through a property.</summary>
public sealed class SetPropertyAttribute(string name) : FieldDecorationAttribute
{
    public string Name { get; } = name;

    public bool IsDirty { get; set; }
}

/// <summary>Spreads the fields over tabs.</summary>
public sealed class TabAttribute(params string[] tabNames) : FieldDecorationAttribute
{
    public readonly string[] TabNames = tabNames;
}
