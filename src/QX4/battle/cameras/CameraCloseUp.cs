namespace Zarn;

/// <summary>The close look at a plane in the hangar.</summary>
public class CameraCloseUp : SceneBehaviour
{
    /// <summary>The plane's stand holds still meanwhile.</summary>
    public static bool IsCloseUp { get; set; }

    [ResetState]
    static void Reset() => IsCloseUp = false;
}
