/*
 * Reads and writes a transform's position in the chosen space: Self means the local position, any
 * other value the world position.
 */
namespace UIBinding;

static class SpaceExtensions
{
    public static Vector3 GetPosition(this Space space, Transform transform) => space == Space.Self ? transform.LocalPosition : transform.Position;

    public static void SetPosition(this Space space, Transform transform, Vector3 position)
    {
        if (space == Space.Self) transform.LocalPosition = position;
        else transform.Position = position;
    }
}
