/*
 * Models a capsule as a rounded box that has length along one axis only and gets its thickness
 * from the radius.
 */
namespace OrrinEngine;

/// <summary>A capsule along one axis of its object.</summary>
public sealed class CapsuleCollider : SolidCollider
{
    float radius = 0.5f;
    float height = 2;
    Axis axis = Axis.Y;

    [Stored]
    public float Radius
    {
        get => radius;
        set
        {
            radius = value;
            MarkChanged();
        }
    }

    /// <summary>Total height, including both round ends.</summary>
    [Stored]
    public float Height
    {
        get => height;
        set
        {
            height = value;
            MarkChanged();
        }
    }

    [Stored]
    public Axis Axis
    {
        get => axis;
        set
        {
            axis = value;
            MarkChanged();
        }
    }

    private protected override RoundedBox Shape(Vector3 place, Quaternion rotation, Vector3 scale)
    {
        var along = (int)axis;
        // The larger scale of the two cross axes wins, so uneven scale keeps the section round.
        var thickness = radius * MathF.Max(scale[(along + 1) % 3], scale[(along + 2) % 3]);
        var half = Vector3.Zero;
        // The round ends use up part of the height: 2 with radius 0.5 leaves 0.5. A height below
        // the diameter gives 0, a sphere.
        half[along] = MathF.Max(0, height * scale[along] / 2 - thickness);
        return new RoundedBox(place, rotation, half, thickness);
    }
}
