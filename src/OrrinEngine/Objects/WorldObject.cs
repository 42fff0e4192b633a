namespace OrrinEngine;

/// <summary>An object in a scene or a template, with a name, a <see cref="Transform"/> and components.</summary>
public sealed class WorldObject : EngineObject
{
    readonly List<Component> components = [];
    string name;
    bool activeSelf = true;

    /// <summary>Creates an object below a parent, or at the root of the active scene.</summary>
    public WorldObject(string name = "WorldObject", Transform? parent = null)
        : this(name, parent.Exists() ? parent.WorldObject.Scene : Scenes.Active)
    {
        if (parent.Exists()) Transform.SetParent(parent, keepWorld: false);
    }

    /// <summary>Makes a root object of a scene, or of a template when there is no scene.</summary>
    internal WorldObject(string name, Scene? scene)
    {
        this.name = name;
        Transform = new Transform { WorldObject = this };
        components.Add(Transform);
        ActiveInScene = scene is { IsClosed: false };
        HomeScene = scene;
        scene?.Add(this);
    }

    [Stored]
    public override string Name { get => name; set => name = value; }

    [Stored]
    public string Tag { get; set; } = "";

    [Stored]
    public int Layer { get; set; }

    [Stored("static")]
    public bool IsStatic { get; set; }

    /// <summary>Flags for editors and other tools. The running game ignores them.</summary>
    public HideFlags HideFlags { get; set; }

    public Transform Transform { get; private set; }

    public IReadOnlyList<Component> Components => components;

    /// <summary>The scene of a root object; its descendants share it.</summary>
    internal Scene? HomeScene { get; set; }

    /// <summary>The object's scene; null for templates.</summary>
    public Scene? Scene => Transform.Root.WorldObject.HomeScene;

    /// <summary>The object's own active switch, regardless of its parents.</summary>
    [Stored("active")]
    public bool ActiveSelf { get => activeSelf; private set => SetActive(value); }

    /// <summary>True if the object and all its parents are active and in a scene.</summary>
    public bool ActiveInScene { get; internal set; }

    public void SetActive(bool active)
    {
        if (activeSelf == active) return;
        activeSelf = active;
        Lifecycle.ActivityChanged(this);
        if (Transform.Parent is RectTransform group) LayoutRebuilder.MarkDirty(group); // its siblings close the gap
    }

    public T AddComponent<T>() where T : Component => (T)AddComponent(typeof(T));

    public Component AddComponent(Type type)
    {
        var component = (Component)ObjectFactory.Create(type);
        component.WorldObject = this;
        if (component is Transform transform)
            ReplaceTransform(transform);
        else
            components.Add(component);

        if (component is SceneBehaviour behaviour) Lifecycle.Added(behaviour);
        return component;
    }

    /// <summary>The first component of a class or interface, enabled or not.</summary>
    public T? GetComponent<T>() where T : class
    {
        foreach (var component in components)
            if (component is T match)
                return match;

        return null;
    }

    public Component? GetComponent(Type type) => components.Find(type.IsInstanceOfType);

    public T GetOrAddComponent<T>() where T : Component => GetComponent<T>().OrNull() ?? AddComponent<T>();

    public void GetComponents<T>(List<T> found) where T : class
    {
        foreach (var component in components)
            if (component is T match)
                found.Add(match);
    }

    /// <summary>The nearest component of a class or interface on this object or its ancestors.</summary>
    public T? GetComponentInParent<T>(bool includeInactive = false) where T : class
    {
        for (var t = Transform; t.Exists(); t = t.Parent)
            if ((includeInactive || t.WorldObject.ActiveInScene) && t.GetComponent<T>() is { } match)
                return match;

        return null;
    }

    /// <summary>The first component of a class or interface on this object or its descendants, parents before children.</summary>
    public T? GetComponentInChildren<T>(bool includeInactive = false) where T : class
    {
        if (!includeInactive && !ActiveInScene) return null;
        if (GetComponent<T>() is { } own) return own;
        for (var i = 0; i < Transform.ChildCount; i++)
            if (Transform.Child(i).WorldObject.GetComponentInChildren<T>(includeInactive) is { } match)
                return match;

        return null;
    }

    /// <summary>Adds all components of a class or interface on this object and its descendants to a list, parents before children.</summary>
    public void GetComponentsInChildren<T>(List<T> found, bool includeInactive = false) where T : class
    {
        if (!includeInactive && !ActiveInScene) return;
        GetComponents(found);
        for (var i = 0; i < Transform.ChildCount; i++)
            Transform.Child(i).WorldObject.GetComponentsInChildren(found, includeInactive);
    }

    public List<T> GetComponentsInChildren<T>(bool includeInactive = false) where T : class
    {
        var found = new List<T>();
        GetComponentsInChildren(found, includeInactive);
        return found;
    }

    /// <summary>The first active object in the loaded scenes with exactly this name or path ("a/b").</summary>
    public static WorldObject? Find(string nameOrPath)
    {
        var slash = nameOrPath.IndexOf('/');
        var rootName = slash < 0 ? nameOrPath : nameOrPath[..slash];
        foreach (var scene in Scenes.All)
            foreach (var root in scene.Roots)
            {
                var start = root.FindActive(rootName);
                if (!start.Exists()) continue;
                if (slash < 0) return start;
                var end = start.Transform.Find(nameOrPath[(slash + 1)..]);
                if (end.Exists() && end.WorldObject.ActiveInScene) return end.WorldObject;
            }

        return null;
    }

    /// <summary>The first component of that class or interface in the loaded scenes.</summary>
    public static T? FindComponent<T>(bool includeInactive = false) where T : class
    {
        foreach (var scene in Scenes.All)
            foreach (var root in scene.Roots)
                if (root.GetComponentInChildren<T>(includeInactive) is { } match)
                    return match;

        return null;
    }

    public static List<T> FindComponents<T>(bool includeInactive = false) where T : class
    {
        var found = new List<T>();
        foreach (var scene in Scenes.All)
            foreach (var root in scene.Roots)
                root.GetComponentsInChildren(found, includeInactive);

        return found;
    }

    internal void Remove(Component component) => components.Remove(component);

    WorldObject? FindActive(string wanted)
    {
        if (!ActiveInScene) return null;
        if (name == wanted) return this;
        for (var i = 0; i < Transform.ChildCount; i++)
        {
            var match = Transform.Child(i).WorldObject.FindActive(wanted);
            if (match.Exists()) return match;
        }

        return null;
    }

    void ReplaceTransform(Transform next)
    {
        var old = Transform;
        components[0] = Transform = next;
        next.TakeOver(old);
        old.MarkGone();
    }
}
