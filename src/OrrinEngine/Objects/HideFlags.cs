namespace OrrinEngine;

[Flags]
public enum HideFlags
{
    None = 0,

    /// <summary>The object is missing from the list of a scene's objects.</summary>
    HideInHierarchy = 1,
}
