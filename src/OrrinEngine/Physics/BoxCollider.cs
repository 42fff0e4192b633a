/*
 * Gives a box as a rounded box without rounding: half the size on each axis, where a negative size
 * counts as positive.
 */
namespace OrrinEngine;

public sealed class BoxCollider : SolidCollider
{
    Vector3 size = Vector3.One;

    [Stored]
    public Vector3 Size
    {
        get => size;
        set
        {
            size = value;
            MarkChanged();
        }
    }

    private protected override RoundedBox Shape(Vector3 place, Quaternion rotation, Vector3 scale) =>
        new(place, rotation, Vector3.Abs(size) * scale / 2, 0);
}
