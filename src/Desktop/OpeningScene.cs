using System.Numerics;
using OrrinEngine;

namespace QX4.Desktop;

/// <summary>What the program shows first.</summary>
static class OpeningScene
{
    public static void Build()
    {
        var camera = new WorldObject("Camera") { Tag = "MainCamera" }.AddComponent<Camera>();
        camera.Transform.Position = new Vector3(0, 30, -60);
        camera.Transform.LookAt(new Vector3(0, 10, 0));
        camera.Far = 30000;

        var ground = new WorldObject("Ground").AddComponent<MeshRenderer>();
        ground.Mesh = Meshes.Plane(20000);
        ground.SharedMaterial = new Material(Shader.Standard) { Color = new Color(0.3f, 0.36f, 0.26f) };
    }
}
