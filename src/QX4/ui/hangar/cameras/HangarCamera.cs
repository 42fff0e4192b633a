namespace Zarn;

/// <summary>Shows the fighter at its parent's zero point as large as the page leaves room for, and never stands quite still.</summary>
public class HangarCamera : SceneBehaviour
{
    const float WideScreen = 16f / 9;
    const float SwayDegrees = 2.5f, SwaySeconds = 30;
    const float GlideSeconds = 0.35f;

    [Stored] public Camera? Camera;

    /// <summary>Vertical, in degrees, on a screen of 16:9. Narrower ones see as much to the sides.</summary>
    [Stored] public float FieldOfView = 36;

    /// <summary>Degrees to the right of the parent's forward axis in which it sees the fighter.</summary>
    [Stored] public float Bearing;

    /// <summary>Its distance and its height for each metre of the fighter's reach.</summary>
    [Stored] public Vector2 Place = new(2.5f, 0.5f);

    /// <summary>Degrees that it looks down, and to the right of the fighter.</summary>
    [Stored] public Vector2 Look;

    float reach = 8;
    float wantedReach;
    float glide;

    /// <summary>Glides to where a fighter fits, given the metres from its middle to its farthest tip. The first one is framed at once.</summary>
    public void Frame(float fightersReach)
    {
        if (wantedReach == 0) reach = fightersReach;
        wantedReach = fightersReach;
    }

    protected override void OnUpdate()
    {
        if (wantedReach > 0) reach = Mathx.SmoothDamp(reach, wantedReach, ref glide, GlideSeconds, Time.Delta);
        var bearing = Bearing + SwayDegrees * MathF.Sin(Time.Now * MathF.Tau / SwaySeconds);
        var (sin, cos) = MathF.SinCos(bearing * Mathx.DegToRad);
        Transform.LocalPosition = new Vector3(-sin * Place.X, Place.Y, -cos * Place.X) * reach;
        Transform.LocalEuler = new Vector3(Look.X, bearing + Look.Y, 0);
        if (!Camera.Exists()) return;

        var halfHeight = MathF.Tan(FieldOfView / 2 * Mathx.DegToRad) * MathF.Max(1, WideScreen / Camera.Aspect);
        Camera.FieldOfView = 2 * MathF.Atan(halfHeight) / Mathx.DegToRad;
    }
}
