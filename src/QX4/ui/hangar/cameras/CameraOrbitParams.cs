namespace Zarn;

/// <summary>Target and limits of a <see cref="ViewControl"/>.</summary>
public class CameraOrbitParams
{
    [Stored] public Transform? target;

    // Polled touches: degrees a second for each pixel of movement.
    [Stored] public float xSpeed = 250;
    [Stored] public float ySpeed = 120;

    // Pitch limits, in degrees.
    [Stored] public float yMinLimit = -20;
    [Stored] public float yMaxLimit = 80;

    // Drags: full turns for a drag across the whole screen.
    [Stored] public float xSpeedScale = 0.5f;
    [Stored] public float ySpeedScale = 0.25f;
}
