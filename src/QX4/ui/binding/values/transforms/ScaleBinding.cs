/*
 * Multiplies the bound vector by Scale on each axis, so (1, 2, 1) with Scale (2, 2, 2) gives (2,
 * 4, 2).
 */
namespace UIBinding;

/// <summary>Binds the scale of its object.</summary>
public class ScaleBinding : PollingVector3Binding
{
    [Stored] public Vector3 Scale = Vector3.One;

    protected override Vector3 GetValue() => Transform.LocalScale;

    protected override void ApplyNewPollingValue(Vector3 val) => Transform.LocalScale = val * Scale;
}
