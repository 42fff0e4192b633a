namespace OrrinEngine;

/// <summary>The landscape of a scene: land, sea, sky, clouds, houses and trees, baked from <see cref="LandscapeSettings"/>.</summary>
/// <remarks>It lies around the world's origin, whatever its object's pose.</remarks>
[ExecutionOrder(int.MinValue)]
public sealed class Landscape : SceneBehaviour
{
    const string DefaultMap = "Island";

    /// <summary>Name of the landscape's file in the package's folder "landscape".</summary>
    [Stored] public string Map = DefaultMap;

    // Parts that a scene brings to put components of its own beside them; those that it lacks are made here.
    [Stored] public SkyRenderer? Sky;
    [Stored] public SeaRenderer? Sea;

    /// <summary>A transform that is rotated to the sun's direction.</summary>
    [Stored] public Transform? Sun;

    /// <summary>Draws the clouds. Turn it off if another component draws <see cref="LandscapeShape.Clouds"/> or other weather.</summary>
    [Stored] public bool HasClouds = true;

    /// <summary>Draws the houses. Turn it off if another component draws <see cref="LandscapeShape.Houses"/>.</summary>
    [Stored] public bool HasHouses = true;

    /// <summary>Draws the land. Without it only the open sea is left, under the map's sky and clouds.</summary>
    [Stored] public bool HasLand = true;

    /// <summary>The landscape of the current scene.</summary>
    public static Landscape? Current { get; private set; }

    public LandscapeSettings Settings { get; private set; } = new();

    public LandscapeShape Shape { get; private set; } = null!;

    /// <summary>Loads the landscape of a scene on worker threads, while the player still sees something else.</summary>
    public static void Preload(string sceneKey)
    {
        if (Gpu.IsReady && MapOf(sceneKey) is { } map) LandscapeFiles.Of(map);
    }

    /// <summary>The height of the ground, or of the sea where the ground lies below it.</summary>
    public float SurfaceAt(float x, float z) => MathF.Max(Shape.Land.HeightAt(x, z), 0);

    /// <summary>The normal of the ground, or of the sea's surface.</summary>
    public Vector3 NormalAt(float x, float z) => Shape.Land.HeightAt(x, z) > 0 ? Shape.Land.NormalAt(x, z) : Vector3.UnitY;

    protected internal override void OnCreated()
    {
        if (LandscapeFiles.Of(Map) is not { Land.Result: var (shape, mesh, forest) } files) return;
        Settings = files.Settings;
        Shape = HasLand ? shape : shape.Flooded();
        Current = this;
        Light(Settings);
        if (HasLand) AddLand(shape, mesh, forest, files.Pictures);
        AddSeaAndSky(files.Pictures.Result);
    }

    protected internal override void OnDestroyed()
    {
        if (Current != this) return;
        Current = null;
        Lighting.Reset();
    }

    /// <summary>As the scene's file says; null when none of its root objects is a landscape.</summary>
    internal static string? MapOf(string sceneKey)
    {
        using var file = Assets.Load<TextAsset>(sceneKey);
        var landscape = ObjectsIn(Json.Parse(file.Asset.OrNull()?.Text), "children")
            .SelectMany(root => ObjectsIn(root, "components"))
            .FirstOrDefault(component => component.GetValueOrDefault("is") is nameof(Landscape));
        return landscape == null ? null : landscape.GetValueOrDefault(nameof(Map)) as string ?? DefaultMap;
    }

    static IEnumerable<Dictionary<string, object?>> ObjectsIn(object? parent, string list) =>
        ((parent as Dictionary<string, object?>)?.GetValueOrDefault(list) as List<object?> ?? []).OfType<Dictionary<string, object?>>();

    void Light(LandscapeSettings settings)
    {
        Lighting.SunDirection = settings.SunDirection;
        Lighting.Colors = settings.Sky;
        Lighting.Sky = null!; // the landscape draws its own
        if (Sun.Exists()) Sun.Rotation = Mathx.LookRotation(-settings.SunDirection, Vector3.UnitY);
    }

    /// <summary>Adds everything that needs no picture while the pictures are still being decoded.</summary>
    void AddLand(LandscapeShape shape, TerrainMesh mesh, TreeRenderer.Forest forest, Task<LandscapePictures> loading)
    {
        var terrain = Add<TerrainRenderer>("Terrain");
        terrain.Shape(shape.Land, mesh);
        if (HasHouses) AddHouses(shape.Houses);
        AddAirfield(Settings.Airfield, shape.Land);
        Add<TreeRenderer>("Terrain").Show(forest);
        AddGround(shape.Land);

        var pictures = loading.Result;
        terrain.Paint(pictures.Ground, pictures.CloseUp, Settings.Town);
        Add<AirfieldRenderer>("Terrain").Show(Settings.Airfield, pictures.CloseUp);
        if (Settings.GoesOn) Add<OutskirtsRenderer>("Terrain").Show(shape.Land.Half, pictures.Ground);
    }

    void AddSeaAndSky(LandscapePictures pictures)
    {
        foreach (var cloud in HasClouds ? Shape.Clouds : []) Add<CloudSprite>("Default").Show(cloud);
        Add<SunGlare>("Default");
        pictures.Sea.Wrap = Settings.GoesOn ? TextureWrap.Mirror : TextureWrap.Clamp;
        Shader.Globals.SetTexture("_Sea", HasLand ? pictures.Sea : Texture2D.White); // depth, sun and streets; white is deep and sunny
        Shader.Globals.SetFloat("_Half", Shape.Land.Half);
        (Sea.OrNull() ?? Add<SeaRenderer>("Water")).Show(pictures.Waves, 2 * Shape.Land.Half);
        (Sky.OrNull() ?? Add<SkyRenderer>("Default")).Show(pictures.Sky);

        var sea = Add<BoxCollider>("Water");
        sea.Size = new Vector3(100_000, 100, 100_000);
        sea.Transform.Position = new Vector3(0, -50, 0);
    }

    void AddAirfield(Airfield field, HeightMap land)
    {
        Add<AirfieldLights>("Terrain").Show(field, land);

        var mesh = AirfieldLayout.Buildings(field);
        var buildings = Add<AirfieldBuildingRenderer>("Building");
        buildings.WorldObject.Tag = "Building";
        buildings.Transform.SetPose(field.ToWorld(0, 0), Mathx.Euler(0, field.Heading, 0));
        buildings.Show(mesh);
        buildings.WorldObject.AddComponent<MeshCollider>().Mesh = mesh;
    }

    void AddGround(HeightMap land)
    {
        var ground = Add<HeightField>("Terrain");
        ground.SetHeights(land.Heights, land.Side, land.CellSize);
        ground.Transform.Position = new Vector3(-land.Half, 0, -land.Half);
    }

    void AddHouses(House[] houses)
    {
        Add<HouseRenderer>("Building").Show(houses);
        foreach (var house in houses)
        {
            var walls = Add<BoxCollider>("Building");
            walls.WorldObject.Tag = "Building";
            walls.Size = house.Size;
            walls.Transform.SetPose(house.Position + Vector3.UnitY * (house.Size.Y / 2), house.Rotation);
        }
    }

    T Add<T>(string layer) where T : Component
    {
        var part = new WorldObject(typeof(T).Name, Transform) { Layer = Layers.IndexOf(layer), IsStatic = true };
        return part.AddComponent<T>();
    }
}
