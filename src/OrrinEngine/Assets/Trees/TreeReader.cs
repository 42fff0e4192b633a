using System.Text.Json;

namespace OrrinEngine;

/// <summary>Builds the objects of one template or scene file. They are in no scene yet, so none but <c>OnValidate</c> has run.</summary>
sealed class TreeReader
{
    readonly FileReading reading;
    readonly ValueReader values;
    readonly List<WorldObject> roots = [];
    readonly List<(Component Component, ContentNode Members)> toFill = [];
    readonly List<(WorldObject Nested, ContentNode Changes)> toChange = [];

    readonly bool isScene;

    TreeReader(AssetFile file, bool isScene)
    {
        reading = new FileReading(file);
        values = new ValueReader(reading, FindInside);
        this.isScene = isScene;
    }

    public static WorldObject ReadTemplate(AssetFile file)
    {
        var reader = new TreeReader(file, isScene: false);
        if (reader.reading.Root.Kind != JsonTokenType.StartObject) throw new ContentException(1, "A template is an object: { … }.");
        reader.ReadObject(reader.reading.Root, parent: null);
        if (reader.reading.Root["name"] is { } name && name.Text != file.Name) reader.reading.Report(name, $"A template is called like its file: \"{file.Name}\".");
        reader.Finish();
        return reader.roots[0];
    }

    /// <summary>Reads a scene file, whose only member "children" lists its root objects.</summary>
    public static IReadOnlyList<WorldObject> ReadScene(AssetFile file)
    {
        var reader = new TreeReader(file, isScene: true);
        foreach (var member in reader.reading.Root.Items)
            if (member.Name == "children")
                reader.ReadChildren(member, parent: null);
            else
                reader.reading.Report(member, $"A scene has \"children\" only, no \"{member.Name}\".");

        reader.Finish();
        return reader.roots;
    }

    void ReadChildren(ContentNode list, Transform? parent)
    {
        foreach (var child in ObjectsIn(list)) ReadObject(child, parent);
    }

    /// <summary>What stands in a list of children or components; anything else in it is a mistake.</summary>
    List<ContentNode> ObjectsIn(ContentNode? list)
    {
        if (list == null) return [];
        if (list.Kind == JsonTokenType.StartArray) return list.Items.FindAll(IsObject);
        reading.Report(list, $"\"{list.Name}\" is a list: [ … ].");
        return [];
    }

    bool IsObject(ContentNode node)
    {
        if (node.Kind != JsonTokenType.StartObject) reading.Report(node, "An object is expected here: { … }.");
        return node.Kind == JsonTokenType.StartObject;
    }

    void ReadObject(ContentNode node, Transform? parent)
    {
        var target = node["template"] is { } key ? CopyTemplate(key) : new WorldObject("WorldObject", scene: null);
        if (parent.Exists())
            target.Transform.SetParent(parent, keepWorld: false);
        else
            roots.Add(target);

        values.Fill(target, node, "template", "set", "components", "children");
        if (node["set"] is { } changes && IsObject(changes)) toChange.Add((target, changes));
        foreach (var component in ObjectsIn(node["components"])) AddComponent(target, component);
        if (node["children"] is { } children) ReadChildren(children, target.Transform);
    }

    WorldObject CopyTemplate(ContentNode key)
    {
        var template = Assets.Has(key.Text) ? Assets.Load<WorldObject>(key.Text).Asset : null;
        if (template.Exists()) return TreeCopy.Of(template);
        if (!Assets.IsBroken(key.Text)) reading.Report(key, $"There is no template \"{key.Text}\".");
        return new WorldObject(key.Text, scene: null);
    }

    void AddComponent(WorldObject target, ContentNode node)
    {
        try
        {
            var type = ClassNames.Find(node["is"]?.Text ?? "", typeof(Component));
            // an object has its transform from the start
            var component = type.IsInstanceOfType(target.Transform) ? target.Transform : target.AddComponent(type);
            toFill.Add((component, node));
        }
        catch (Exception error) when (error is FormatException or ArgumentException) // no such class, or none that can be made
        {
            reading.Report(node, error.Message);
        }
    }

    /// <summary>Sets the members. This comes last, because members can refer to any object of the file.</summary>
    void Finish()
    {
        foreach (var (component, members) in toFill) Fill(component, members);
        foreach (var (nested, changes) in toChange)
            foreach (var change in changes.Items)
                Change(nested, change);

        Validate();
    }

    /// <summary>Sets a component's members. An anchor preset goes first, so that the members beside it can change parts of it.</summary>
    void Fill(Component component, ContentNode members)
    {
        if (component is RectTransform rect && members[AnchorPresets.Member] is { } preset)
        {
            AnchorPresets.Apply(rect, preset, reading);
            values.Fill(rect, members, "is", AnchorPresets.Member);
        }
        else
        {
            values.Fill(component, members, "is");
        }
    }

    void Validate()
    {
        var behaviours = new List<SceneBehaviour>();
        foreach (var root in roots) root.GetComponentsInChildren(behaviours, includeInactive: true);

        var wasPlaying = Host.IsPlaying;
        Host.IsPlaying = false;
        foreach (var behaviour in behaviours)
        {
            if (!behaviour.Exists()) continue;
            try
            {
                behaviour.OnValidate();
            }
            catch (Exception error)
            {
                reading.Report(reading.Root, $"{behaviour}: {error.Message}");
            }
        }

        Host.IsPlaying = wasPlaying;
    }

    /// <summary>"Image.color" is a member of the nested template's root, "Bar/Fill/Image.color" one of an object below it.</summary>
    void Change(WorldObject nested, ContentNode change)
    {
        var dot = change.Name.LastIndexOf('.');
        var slash = change.Name.LastIndexOf('/');
        var place = slash < 0 ? nested.Transform : nested.Transform.Find(change.Name[..slash]);
        var owner = dot <= slash || !place.Exists() ? null : FindPart(place.WorldObject, change.Name[(slash + 1)..dot]);
        if (owner.Exists())
            values.Set(owner, change.Name[(dot + 1)..], change);
        else
            reading.Report(change, $"\"{change.Name}\" means nothing in this template.");
    }

    static EngineObject? FindPart(WorldObject target, string className)
    {
        if (className == nameof(WorldObject)) return target;
        foreach (var component in target.Components)
            for (var type = component.GetType(); type != typeof(Component); type = type.BaseType!)
                if (type.Name == className || type.FullName == className)
                    return component;

        return null;
    }

    /// <summary>"Panel/Title" starts at the root of this file, "" is that root; a scene's paths start with the name of a root.</summary>
    WorldObject? FindInside(string path)
    {
        if (!isScene) return path == "" ? roots[0] : roots[0].Transform.Find(path).OrNull()?.WorldObject;

        var slash = path.IndexOf('/');
        var root = roots.Find(root => root.Name == (slash < 0 ? path : path[..slash]));
        return slash < 0 ? root : root.OrNull()?.Transform.Find(path[(slash + 1)..]).OrNull()?.WorldObject;
    }
}
