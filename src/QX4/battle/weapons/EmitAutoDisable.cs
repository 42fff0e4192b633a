namespace Zarn;

/// <summary>Lets the clip of an effect switch it off when it is over.</summary>
public class EmitAutoDisable : SceneBehaviour
{
    /// <summary>An event of the clip calls it.</summary>
    public void End() => WorldObject.SetActive(false);
}
