namespace Zarn;

/// <summary>Gives a bullet the tracer of its cannon.</summary>
[ExecutionOrder(StepOrder.Projectile)]
public class BulletDisplay : SceneBehaviour
{
    Vector3 muzzle;

    [Stored] public Glow Tracer;

    /// <summary>For the light, the medium and the heavy cannons. A missing one is replaced by the first.</summary>
    [Stored] public Color[] Colors = [];

    /// <summary>Metres of the tracer's streak.</summary>
    [Stored] public float Length;

    /// <summary>To be called at the muzzle.</summary>
    public void BindCannon(int weaponId)
    {
        var index = weaponId switch { 22 or 23 => 1, 24 or 25 => 2, _ => 0 };
        if (Colors.Length > 0) Tracer.Color = Colors[index < Colors.Length ? index : 0];
        (muzzle, Tracer.Length) = (Transform.Position, 0);
    }

    /// <summary>The streak grows out of the muzzle instead of reaching back through the shooter.</summary>
    protected override void OnLateUpdate() => Tracer.Length = MathF.Min(Length, Vector3.Distance(muzzle, Transform.Position));
}
