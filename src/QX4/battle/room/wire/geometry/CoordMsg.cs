/*
 * Combines the message's separate numbers into vectors and a rotation, anew on each read.
 */
namespace Zarn.Protocol;

[PublicApi]
public sealed partial class CoordMsg
{
    public Vector3 Position => new(Px, Py, Pz);

    public Vector3 Angle => new(Ex, Ey, Ez);

    public Quaternion Quaternion => Mathx.Euler(Ex, Ey, Ez);
}
