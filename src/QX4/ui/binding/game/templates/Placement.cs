namespace UIBinding;

/// <summary>Where the copy of a template goes below its parent. What is null, and a size of zero, stay as in the template.</summary>
readonly record struct Placement(int SiblingIndex, Vector3? Position, Quaternion? Rotation, Vector3? Scale, Vector2 Size)
{
    /// <summary>Creates a copy of a template; null without a template.</summary>
    public WorldObject? Copy(WorldObject? template, Transform parent)
    {
        if (!template.Exists()) return null;
        var place = Engine.Instantiate(template, parent).Transform;
        (place.Name, place.SiblingIndex) = (template.Name, SiblingIndex);
        if (Position is { } position) place.LocalPosition = position;
        if (Rotation is { } rotation) place.LocalRotation = rotation;
        if (Scale is { } scale) place.LocalScale = scale;
        if (Size != Vector2.Zero && place is RectTransform rect) rect.SizeDelta = Size;
        return place.WorldObject;
    }
}
