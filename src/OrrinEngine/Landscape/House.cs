namespace OrrinEngine;

/// <summary>A building of the landscape: a box with a flat or a pitched roof.</summary>
/// <param name="Position">The middle of the house's floor.</param>
/// <param name="Yaw">Degrees to the right.</param>
/// <param name="Size">Width, height and depth in metres.</param>
public readonly record struct House(Vector3 Position, float Yaw, Vector3 Size, bool HasFlatRoof, Vector3 WallColor)
{
    public Quaternion Rotation => Mathx.Euler(new Vector3(0, Yaw, 0));

    /// <summary>The axis-aligned bounding box.</summary>
    public Bounds Box
    {
        get
        {
            var pose = Matrix4x4.CreateFromQuaternion(Rotation);
            pose.Translation = Position + Vector3.UnitY * Size.Y / 2;
            return Bounds.At(Vector3.Zero, Size).Transformed(pose);
        }
    }
}
