public static partial class VistaTools
{
    /// <summary>Creates an empty object below a parent, on its layer and at its position.</summary>
    public static WorldObject AddChild(WorldObject? parent, bool undo = false) => Adopt(parent, new WorldObject());

    /// <inheritdoc cref="AddChild(WorldObject?, bool)"/>
    public static WorldObject AddChild(WorldObject? parent, WorldObject template) => Adopt(parent, Engine.Instantiate(template));

    /// <summary>Creates an object with a component, and names it after the component.</summary>
    public static T AddChild<T>(WorldObject? parent, bool undo = false) where T : Component
    {
        var child = AddChild(parent);
        child.Name = GetTypeName<T>();
        return child.AddComponent<T>();
    }

    public static T AddMissingComponent<T>(WorldObject go) where T : Component => go.GetOrAddComponent<T>();

    /// <summary>Sets the layer of all descendants of an object.</summary>
    public static void SetChildLayer(Transform t, int layer)
    {
        for (var i = 0; i < t.ChildCount; i++) SetLayer(t.Child(i).WorldObject, layer);
    }

    /// <summary>Sets the layer of an object and all its descendants.</summary>
    public static void SetLayer(WorldObject go, int layer)
    {
        go.Layer = layer;
        SetChildLayer(go.Transform, layer);
    }

    /// <summary>True if an object is a descendant of the parent, or the parent itself.</summary>
    public static bool IsChild(Transform? parent, Transform? child) => parent.Exists() && child.Exists() && child.IsChildOf(parent);

    /// <param name="compatibilityMode">True also activates the children if none of them is active.</param>
    public static void Activate(Transform t, bool compatibilityMode = false)
    {
        SetActiveSelf(t.WorldObject, true);
        if (!compatibilityMode) return;
        for (var i = 0; i < t.ChildCount; i++)
            if (t.Child(i).WorldObject.ActiveSelf)
                return;

        for (var i = 0; i < t.ChildCount; i++) Activate(t.Child(i), true);
    }

    public static void Deactivate(Transform t) => SetActiveSelf(t.WorldObject, false);

    public static void SetActiveSelf(WorldObject go, bool state) => go.SetActive(state);

    public static void SetActiveChildren(WorldObject go, bool state)
    {
        for (var i = 0; i < go.Transform.ChildCount; i++) SetActiveSelf(go.Transform.Child(i).WorldObject, state);
    }

    public static bool IsActive(SceneBehaviour? mb) => GetActive(mb);

    public static bool GetActive(SceneBehaviour? mb) => mb.Exists() && mb.Enabled && mb.WorldObject.ActiveInScene;

    public static bool GetActive(WorldObject? go) => go.Exists() && go.ActiveInScene;

    /// <summary>Does nothing in the running game. For editors.</summary>
    public static void RegisterUndo(EngineObject? obj, string name) { }

    /// <summary>Does nothing in the running game. For editors.</summary>
    public static void SetDirty(EngineObject? obj) { }

    static WorldObject Adopt(WorldObject? parent, WorldObject child)
    {
        if (!parent.Exists()) return child;
        var place = child.Transform;
        place.SetParent(parent.Transform, keepWorld: false);
        place.LocalPosition = Vector3.Zero;
        place.LocalRotation = Quaternion.Identity;
        place.LocalScale = Vector3.One;
        child.Layer = parent.Layer;
        return child;
    }
}
