namespace Zarn;

/// <summary>Puts flames, trails and the like onto planes.</summary>
public static partial class AppearanceControl
{
    /// <summary>Switches all engine flames of a model on or off.</summary>
    public static void ActiveEngineInMenu(Transform model, bool active)
    {
        foreach (var flame in model.WorldObject.GetComponentsInChildren<EngineFlame>(includeInactive: true))
            flame.WorldObject.SetActive(active);
    }
}
