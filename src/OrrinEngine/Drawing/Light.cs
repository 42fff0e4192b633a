namespace OrrinEngine;

/// <summary>Replaces the sun's direction and the ambient colours of <see cref="Lighting"/> while it is enabled, for scenes indoors.</summary>
/// <remarks>Shaders know one light, so of several the one enabled last counts. Baked light is not affected.</remarks>
public sealed class Light : SceneBehaviour
{
    /// <summary>Direction towards the strongest lamp, in the object's local space.</summary>
    [Stored] public Vector3 Direction = Vector3.UnitY;

    /// <summary>The ambient light on surfaces that face up, as a linear colour.</summary>
    [Stored] public Vector3 FromAbove = Vector3.One;

    [Stored] public Vector3 FromBelow = Vector3.One;

    (Vector3, Color, Color) before, own;
    bool isApplied;

    static (Vector3, Color, Color) Current
    {
        get => (Lighting.SunDirection, Lighting.SkyLight, Lighting.GroundLight);
        set => (Lighting.SunDirection, Lighting.SkyLight, Lighting.GroundLight) = value;
    }

    /// <summary>
    /// Applies the light after all updates: by then a landscape has set its own, and lights that were disabled in this frame have restored theirs.
    /// </summary>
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
