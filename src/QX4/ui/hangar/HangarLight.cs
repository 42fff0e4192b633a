namespace Zarn;

/// <summary>Lights planes as the hall's floodlights and its bright floor would. Hall and landscape have their light baked in.</summary>
public class HangarLight : SceneBehaviour
{
    /// <summary>Towards the strongest lamp, in its object's space.</summary>
    [Stored] public Vector3 Direction = Vector3.UnitY;

    /// <summary>Linear light on what faces up.</summary>
    [Stored] public Vector3 FromAbove = Vector3.One;

    [Stored] public Vector3 FromBelow = Vector3.One;

    /// <summary>After the landscape, which sets its own light and takes all of it away when it goes.</summary>
    protected override void OnStart()
    {
        Lighting.SunDirection = Vector3.Normalize(Vector3.Transform(Direction, Transform.Rotation));
        Lighting.SkyLight = new Color(FromAbove.X, FromAbove.Y, FromAbove.Z);
        Lighting.GroundLight = new Color(FromBelow.X, FromBelow.Y, FromBelow.Z);
    }
}
