namespace Gallery;

/// <summary>Something worth seeing. Every class that derives from this is in the gallery.</summary>
public abstract class GalleryScene
{
    /// <summary>One of each, by name.</summary>
    public static List<GalleryScene> All { get; } =
    [
        .. typeof(GalleryScene).Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(GalleryScene)) && !type.IsAbstract)
            .Select(type => (GalleryScene)Activator.CreateInstance(type)!)
            .OrderBy(scene => scene.Name, StringComparer.Ordinal),
    ];

    /// <summary>What the picture shows.</summary>
    public abstract string Title { get; }

    /// <summary>How long it runs before its picture is taken.</summary>
    public virtual float SecondsToPicture => 1;

    /// <summary>The share of the picture, from 0 to 1, that may look different from the stored one.</summary>
    public virtual float Tolerance => 0.002f;

    /// <summary>Short and without spaces: names its picture, and picks it on the command line.</summary>
    public string Name => GetType().Name.Replace("Scene", "");

    /// <summary>By its name in any case, or by its number from 1.</summary>
    public static GalleryScene? Find(string name) => int.TryParse(name, out var number)
        ? All.ElementAtOrDefault(number - 1)
        : All.Find(scene => scene.Name.Equals(name, StringComparison.OrdinalIgnoreCase));

    /// <summary>Fills the empty world.</summary>
    public abstract void Build();

    /// <summary>A camera at a place, looking at another, that keys and mouse can move.</summary>
    protected static Camera AddCamera(Vector3 from, Vector3 to)
    {
        var camera = new WorldObject("Camera") { Tag = "MainCamera" }.AddComponent<Camera>();
        camera.Transform.Position = from;
        camera.Transform.LookAt(to);
        camera.WorldObject.AddComponent<FreeFlight>();
        return camera;
    }

    /// <summary>An object that shows a mesh.</summary>
    protected static MeshRenderer AddMesh(Mesh mesh, Material material, Vector3 position)
    {
        var renderer = new WorldObject(mesh.Name).AddComponent<MeshRenderer>();
        renderer.Transform.Position = position;
        renderer.Mesh = mesh;
        renderer.SharedMaterial = material;
        return renderer;
    }
}
