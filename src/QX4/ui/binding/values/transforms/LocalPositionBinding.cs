/*
 * Sets the local position to the bound vector times Scale plus Offset: 2 with Scale 3 and Offset 1
 * gives 7.
 */
namespace UIBinding;

/// <summary>Binds the local position of its object.</summary>
public class LocalPositionBinding : PollingVector3Binding
{
    [Stored] public Vector3 Offset;
    [Stored] public Vector3 Scale = Vector3.One;

    protected override Vector3 GetValue() => Transform.LocalPosition;

    protected override void ApplyNewPollingValue(Vector3 val) => Transform.LocalPosition = val * Scale + Offset;
}
