/*
 * Places its object at the bound vector times Scale plus Offset, relative to the parent or the
 * world as Space selects.
 */
namespace UIBinding;

/// <summary>Binds the world position of its object.</summary>
public class PositionBinding : PollingVector3Binding
{
    [Stored] public Vector3 Offset;
    [Stored] public Vector3 Scale = Vector3.One;
    [Stored] public Space Space;

    protected override Vector3 GetValue() => Space.GetPosition(Transform);

    protected override void ApplyNewPollingValue(Vector3 val) => Space.SetPosition(Transform, val * Scale + Offset);
}
