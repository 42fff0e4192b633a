namespace OrrinEngine;

[Flags]
public enum HideFlags
{
    None = 0,

    /// <summary>Not in the list of a scene's objects.</summary>
    HideInHierarchy = 1,
}
