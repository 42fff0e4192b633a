namespace Zarn;

public static class SphereEx
{
    /// <summary>Shows developers a sphere for one frame.</summary>
    public static void DrawSphere(Sphere sphere, Color color) => DebugLines.AddSphere(sphere.Center, sphere.Radius, color);
}
