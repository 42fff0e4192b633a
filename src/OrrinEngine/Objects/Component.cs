namespace OrrinEngine;

/// <summary>Part of a scene object. Components with callbacks derive from <see cref="SceneBehaviour"/>.</summary>
public abstract class Component : EngineObject
{
    /// <summary>The scene object that the component belongs to. It isn't set yet in constructors.</summary>
    public WorldObject WorldObject { get; internal set; } = null!;

    public Transform Transform => WorldObject.Transform;

    /// <summary>The name of the component's scene object.</summary>
    public override string Name
    {
        get => WorldObject?.Name ?? "";
        set => WorldObject.Name = value;
    }

    public T? GetComponent<T>() where T : class => WorldObject.GetComponent<T>();

    public T? GetComponentInParent<T>(bool includeInactive = false) where T : class =>
        WorldObject.GetComponentInParent<T>(includeInactive);

    public T? GetComponentInChildren<T>(bool includeInactive = false) where T : class =>
        WorldObject.GetComponentInChildren<T>(includeInactive);
}
