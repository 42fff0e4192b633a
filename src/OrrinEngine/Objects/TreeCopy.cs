namespace OrrinEngine;

/// <summary>Copies an object with all below it. References inside the tree point to the copy, those outside stay.</summary>
sealed class TreeCopy
{
    readonly Dictionary<EngineObject, EngineObject> copies = [];
    readonly Func<object?, object?> copyValue;

    TreeCopy() => copyValue = CopyValue;

    /// <summary>Copies an object with everything below it. The copy has no scene yet, so none of its callbacks has run.</summary>
    public static WorldObject Of(WorldObject original) => (WorldObject)Copy(original)[original];

    /// <summary>Copies a component's object and returns the component of the copy.</summary>
    public static T Of<T>(T original) where T : Component => (T)Copy(original.WorldObject)[original];

    static Dictionary<EngineObject, EngineObject> Copy(WorldObject original)
    {
        var copy = new TreeCopy();
        copy.CopyObjects(original, parent: null);
        foreach (var (from, to) in copy.copies)
            if (from is Component)
                copy.CopyStored(from, to);

        return copy.copies;
    }

    void CopyObjects(WorldObject original, Transform? parent)
    {
        var copy = new WorldObject(original.Name, scene: null) { Tag = original.Tag, Layer = original.Layer, IsStatic = original.IsStatic };
        copy.SetActive(original.ActiveSelf);
        copies[original] = copy;
        foreach (var component in original.Components)
            copies[component] = component.GetType() == typeof(Transform) ? copy.Transform : copy.AddComponent(component.GetType());

        var (from, to) = (original.Transform, copy.Transform);
        if (parent is not null) to.SetParent(parent, keepWorld: false);
        for (var i = 0; i < from.ChildCount; i++) CopyObjects(from.Child(i).WorldObject, to);
    }

    void CopyStored(object from, object to)
    {
        foreach (var member in StoredMember.Of(from.GetType())) member.Copy(from, to, copyValue);
    }

    /// <summary>Collections and objects with stored members are copied; engine objects of this tree are replaced; all else is shared.</summary>
    object? CopyValue(object? value)
    {
        if (value is null or string) return value;
        if (value is EngineObject engineObject) return copies.GetValueOrDefault(engineObject, engineObject);

        var type = value.GetType();
        if (type.IsPrimitive || type.IsEnum) return value;
        if (StoredCollection.Of(type) is { } collection) return collection.Copy(value, copyValue);
        if (StoredMember.Of(type).Count == 0) return value;

        var copy = ObjectFactory.Create(type);
        CopyStored(value, copy);
        return copy;
    }
}
