/*
 * Converts between the message and Vector2 implicitly, copying both components, so later changes
 * to one side do not reach the other.
 */
namespace Zarn.Protocol;

[PublicApi]
public sealed partial class Vector2Msg
{
    public Vector2Msg(float x, float y) : this() => (X, Y) = (x, y);

    public static implicit operator Vector2(Vector2Msg message) => new(message.X, message.Y);

    public static implicit operator Vector2Msg(Vector2 vector) => new(vector.X, vector.Y);
}
