namespace Zarn;

/// <summary>Shows the tracer for a bullet, depending on the cannon.</summary>
[ExecutionOrder(StepOrder.Projectile)]
public class BulletDisplay : SceneBehaviour
{
    Vector3 muzzle;

    [Stored] public Glow Tracer;

    /// <summary>The colours for light, medium and heavy cannons. A missing one is replaced with the first.</summary>
    [Stored] public Color[] Colors = [];

    /// <summary>Length of the tracer in metres.</summary>
    [Stored] public float Length;

    /// <summary>Sets the cannon. Call it when the bullet is at the muzzle.</summary>
    public void BindCannon(int weaponId)
    {
        var index = weaponId switch { 22 or 23 => 1, 24 or 25 => 2, _ => 0 };
        if (Colors.Length > 0) Tracer.Color = Colors[index < Colors.Length ? index : 0];
        (muzzle, Tracer.Length) = (Transform.Position, 0);
    }

    /// <summary>Lets the tracer grow out of the muzzle, so that it doesn't extend through the shooter.</summary>
    protected override void OnLateUpdate() => Tracer.Length = MathF.Min(Length, Vector3.Distance(muzzle, Transform.Position));
}
