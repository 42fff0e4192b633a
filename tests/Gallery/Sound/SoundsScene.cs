namespace Gallery.Sound;

/// <summary>Every sound of the package as a picture: a click plays it. What the mixer makes of each is also written to a file.</summary>
public sealed class SoundsScene : GalleryScene
{
    public override string Title => "Sounds: time to the right, pitch upwards";

    public override float SecondsToPicture => 8;

    public override void Build()
    {
        var camera = AddCamera(Vector3.Zero, Vector3.UnitZ);
        camera.WorldObject.AddComponent<AudioListener>();
        camera.WorldObject.AddComponent<SoundWall>();
    }
}
