/*
 * Converts between the message and Vector3 implicitly, component by component, so each conversion
 * yields an independent value and a null message throws.
 */
namespace Zarn.Protocol;

[PublicApi]
public sealed partial class Vector3Msg
{
    public Vector3Msg(float x, float y, float z) : this()
    {
        X = x;
        Y = y;
        Z = z;
    }

    public static implicit operator Vector3(Vector3Msg message) => new(message.X, message.Y, message.Z);

    public static implicit operator Vector3Msg(Vector3 vector) => new(vector.X, vector.Y, vector.Z);
}
