namespace Zarn;

/// <summary>The marker on a battle unit.</summary>
public class TargetRect : SceneBehaviour
{
    /// <summary>Where markers are put that have nothing to mark, in the world.</summary>
    public static readonly Vector3 InvisiblePos = new(0, -200000, 100);

    /// <summary>Not built yet: the lock's animation.</summary>
    public void Locking(float distance, float time, Action callback) { }

    /// <summary>Not built yet: the frame of a locked unit.</summary>
    public void Locked() { }

    /// <summary>Not built yet: the mark of an unlocked unit.</summary>
    public void UnLock() { }
}
