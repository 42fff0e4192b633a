namespace OrrinEngine;

public enum SceneMode
{
    /// <summary>Unloads all other scenes before the new one begins.</summary>
    Single,

    Additive,
}
