namespace OrrinEngine;

[Flags]
public enum HideFlags
{
    None = 0,

    /// <summary>Leaves the object out of the list of a scene's objects.</summary>
    HideInHierarchy = 1,
}
