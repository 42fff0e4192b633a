namespace OrrinEngine;

public enum SceneMode
{
    /// <summary>All other scenes are gone before the new one begins.</summary>
    Single,

    Additive,
}
