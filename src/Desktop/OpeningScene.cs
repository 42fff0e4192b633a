using System.Numerics;
using OrrinEngine;
using Zarn;

namespace QX4.Desktop;

/// <summary>What the program shows first: a flight around the island.</summary>
static class OpeningScene
{
    public static void Build()
    {
        new WorldObject("Landscape").AddComponent<Landscape>();
        var camera = new WorldObject("Camera") { Tag = "MainCamera" }.AddComponent<Camera>();
        (camera.Near, camera.FarthestNear, camera.Far) = (0.5f, 10, 30_000);
        camera.WorldObject.AddComponent<RoundFlight>().Center = new Vector2(-1000, -1500);
    }
}
