namespace Zarn;

/// <summary>The marker on a battle unit.</summary>
public class TargetRect : SceneBehaviour
{
    /// <summary>Where markers are put that have nothing to mark, in the world.</summary>
    public static readonly Vector3 InvisiblePos = new(0, -200000, 100);
}
