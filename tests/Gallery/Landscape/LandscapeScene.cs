namespace Gallery.Landscape;

/// <summary>The landscape from one of the places where one would stop to look.</summary>
/// <param name="heading">Degrees to the right of north.</param>
/// <param name="pitch">Degrees down.</param>
public abstract class LandscapeScene(string title, Vector3 eye, float heading, float pitch) : GalleryScene
{
    public override string Title => title;

    public override void Build()
    {
        new WorldObject("Landscape").AddComponent<OrrinEngine.Landscape>();
        var camera = AddCamera(eye, eye + Vector3.UnitZ);
        camera.Transform.Euler = new Vector3(pitch, heading, 0);
        camera.Near = 0.5f;
        camera.FarthestNear = 10;
        camera.Far = 30_000;
    }
}
