namespace OrrinEngine;

/// <summary>Replaces the direction and the ambient colours of <see cref="Lighting"/> while it is enabled, as lamps indoors do.</summary>
/// <remarks>Shaders know one light, so of several the one enabled last counts. Baked light is not affected.</remarks>
public sealed class Light : SceneBehaviour
{
    /// <summary>Towards the strongest lamp, in its object's space.</summary>
    [Stored] public Vector3 Direction = Vector3.UnitY;

    /// <summary>Linear light on what faces up.</summary>
    [Stored] public Vector3 FromAbove = Vector3.One;

    [Stored] public Vector3 FromBelow = Vector3.One;

    (Vector3, Color, Color) before, own;
    bool isApplied;

    static (Vector3, Color, Color) Current
    {
        get => (Lighting.SunDirection, Lighting.SkyLight, Lighting.GroundLight);
        set => (Lighting.SunDirection, Lighting.SkyLight, Lighting.GroundLight) = value;
    }

    /// <summary>Late, so that a landscape has set its own light and the lights that went out in this frame have restored it.</summary>
    protected internal override void OnLateUpdate()
    {
        if (isApplied) return;
        (before, isApplied) = (Current, true);
        Current = (Vector3.Normalize(Vector3.Transform(Direction, Transform.Rotation)), ColorOf(FromAbove), ColorOf(FromBelow));
        own = Current;
    }

    protected internal override void OnDisabled()
    {
        if (isApplied && Current == own) Current = before;
        isApplied = false;
    }

    static Color ColorOf(Vector3 light) => new(light.X, light.Y, light.Z);
}
