using System.Collections;

namespace OrrinEngine;

/// <summary>Copies an object with all below it. References inside the tree point to the copy, those outside stay.</summary>
sealed class TreeCopy
{
    readonly Dictionary<EngineObject, EngineObject> copies = [];

    /// <summary>The copy has no scene yet, so none of its callbacks has run.</summary>
    public static WorldObject Of(WorldObject original)
    {
        var copy = new TreeCopy();
        var root = copy.CopyObjects(original, parent: null);
        foreach (var (from, to) in copy.copies.ToArray())
            if (from is Component)
                copy.CopyStored(from, to);

        return root;
    }

    WorldObject CopyObjects(WorldObject original, Transform? parent)
    {
        var copy = new WorldObject(original.Name, scene: null) { Tag = original.Tag, Layer = original.Layer, IsStatic = original.IsStatic };
        copy.SetActive(original.ActiveSelf);
        copies[original] = copy;
        foreach (var component in original.Components)
            copies[component] = component.GetType() == typeof(Transform) ? copy.Transform : copy.AddComponent(component.GetType());

        var (from, to) = (original.Transform, copy.Transform);
        to.LocalPosition = from.LocalPosition;
        to.LocalRotation = from.LocalRotation;
        to.LocalScale = from.LocalScale;
        if (parent is not null) to.SetParent(parent, keepWorld: false);
        for (var i = 0; i < from.ChildCount; i++) CopyObjects(from.Child(i).WorldObject, to);
        return copy;
    }

    void CopyStored(object from, object to)
    {
        foreach (var member in StoredMember.Of(from.GetType())) member.Set(to, CopyValue(member.Get(from)));
    }

    /// <summary>Lists and objects with stored members are copied; engine objects of this tree are replaced; all else is shared.</summary>
    object? CopyValue(object? value)
    {
        switch (value)
        {
            case null or string or ValueType:
                return value;
            case EngineObject engineObject:
                return copies.GetValueOrDefault(engineObject, engineObject);
            case Array array:
                var copiedArray = (Array)array.Clone();
                for (var i = 0; i < array.Length; i++) copiedArray.SetValue(CopyValue(array.GetValue(i)), i);
                return copiedArray;
            case IDictionary dictionary:
                var copiedDictionary = (IDictionary)ObjectFactory.Create(value.GetType());
                foreach (DictionaryEntry entry in dictionary) copiedDictionary.Add(CopyValue(entry.Key)!, CopyValue(entry.Value));
                return copiedDictionary;
            case IList list:
                var copiedList = (IList)ObjectFactory.Create(value.GetType());
                foreach (var item in list) copiedList.Add(CopyValue(item));
                return copiedList;
        }

        if (StoredMember.Of(value.GetType()).Count == 0) return value;
        var copy = ObjectFactory.Create(value.GetType());
        CopyStored(value, copy);
        return copy;
    }
}
