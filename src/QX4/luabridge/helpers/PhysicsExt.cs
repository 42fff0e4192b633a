/*
 * Gives overloads of Physics.Raycast distinct names, so that a script chooses by name and not by
 * argument types. Each method passes its arguments on unchanged and returns the engine's answer.
 */
namespace Zarn;

/// <summary>Ray casts for scripts, with a separate name for each overload.</summary>
public static class PhysicsExt
{
    /// <summary>
    /// Tells only whether there is a hit; the other forms also fill hitInfo.
    /// </summary>
    public static bool Raycast_14(Vector3 origin, Vector3 direction, float maxDistance, int layerMask) =>
        Physics.Raycast(origin, direction, maxDistance, layerMask);

    /// <summary>
    /// Passes neither a length nor a layer mask; Raycast_24 takes both.
    /// </summary>
    public static bool Raycast_22(Ray ray, out RayHit hitInfo) => Physics.Raycast(ray, out hitInfo);

    public static bool Raycast_23(Vector3 origin, Vector3 direction, out RayHit hitInfo) => Physics.Raycast(origin, direction, out hitInfo);

    public static bool Raycast_24(Ray ray, out RayHit hitInfo, float maxDistance, int layerMask) =>
        Physics.Raycast(ray, out hitInfo, maxDistance, layerMask);

    public static bool Raycast_25(Vector3 origin, Vector3 direction, out RayHit hitInfo, float maxDistance, int layerMask) =>
        Physics.Raycast(origin, direction, out hitInfo, maxDistance, layerMask);
}
