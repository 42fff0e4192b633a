namespace Zarn;

public static class SphereEx
{
    /// <summary>Draws a sphere for one frame, for debugging.</summary>
    public static void DrawSphere(Sphere sphere, Color color) => DebugLines.AddSphere(sphere.Center, sphere.Radius, color);
}
