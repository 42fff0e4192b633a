namespace Zarn;

/// <summary>Deactivates an effect when its animation clip ends.</summary>
[PublicApi]
public class EmitAutoDisable : SceneBehaviour
{
    /// <summary>Deactivates the object. Called by an event of the clip.</summary>
    public void End() => WorldObject.SetActive(false);
}
