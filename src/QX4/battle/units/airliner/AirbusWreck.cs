namespace Zarn;

/// <summary>Makes the destroyed airliner crash. Each client does this independently, because a dead unit is no longer streamed.</summary>
public class AirbusWreck : SceneBehaviour
{
    const float Gravity = 9.81f;

    /// <summary>Metres a second that it loses each second while it slides.</summary>
    const float Friction = 25;

    Vector3 velocity;
    bool isDown;

    [Stored] public AirbusControl Airbus;

    /// <summary>Rotation in the air in degrees per second.</summary>
    [Stored] public Vector3 Spin = new(4, 0, 14);

    /// <summary>Height of the wreck's centre above the ground in metres.</summary>
    [Stored] public float Height = 4;

    protected override void OnEnabled()
    {
        var isMoving = !Airbus.IsLanded || Airbus.State is AirbusSliding { IsRolling: true };
        (velocity, isDown) = (isMoving ? Airbus.Transform.Forward * Airbus.MoveSpeed : Vector3.Zero, false);
        if (Airbus.flyAudio.Exists()) Airbus.flyAudio.Mute = true;
    }

    protected override void OnUpdate()
    {
        var plane = Airbus.Transform;
        velocity = isDown ? Mathx.MoveTowards(velocity, Vector3.Zero, Friction * Time.Delta) : velocity - Vector3.UnitY * (Gravity * Time.Delta);
        var place = plane.Position + velocity * Time.Delta;
        var floor = (Landscape.Current.OrNull()?.SurfaceAt(place.X, place.Z) ?? 0) + Height;
        plane.Position = place with { Y = MathF.Max(place.Y, floor) };
        if (isDown) return;
        if (place.Y > floor) plane.Rotate(Spin * Time.Delta);
        else Crash();
    }

    void Crash()
    {
        (isDown, velocity.Y) = (true, 0);
        ExplosionManager.PlayerPlaneExplosion(Airbus.Transform.Position, NpcAirbusHierarchyKeeper.ExplosionScale);
    }
}
