using Zarn;

namespace Gallery.Effects;

/// <summary>Base of scenes with planes in flight.</summary>
public abstract class EffectScene : GalleryScene
{
    static readonly string[] engines = ["EL", "ER", "EM"];
    static readonly string[] roots = ["WAL", "WAR"];
    static readonly (string Place, string Missile)[] pylons =
        [("ML0", "Short"), ("MR0", "Short"), ("ML1", "Long"), ("MR1", "Long"), ("ML2", "Ground"), ("MR2", "Ground")];

    /// <summary>A camera in the landscape that stays beside a plane.</summary>
    protected Chase AddChase(WorldObject plane, Vector3 place, Vector3 view)
    {
        var camera = AddCamera(plane.Transform.Position, plane.Transform.Position + Vector3.UnitZ);
        camera.Near = 0.5f;
        camera.FarthestNear = 10;
        camera.Far = 30_000;
        AddLandscape(camera);
        var chase = camera.WorldObject.AddComponent<Chase>();
        chase.Target = plane.Transform;
        chase.Place = place;
        chase.View = view;
        return chase;
    }

    /// <summary>The same camera, so that it is at the shot's eye in time; the plane is one of <see cref="AddArriving"/>.</summary>
    protected Chase AddChase(WorldObject plane, Shot shot)
    {
        var toPlane = Mathx.Euler(0, -plane.Transform.Euler.Y, 0);
        var arrival = plane.Transform.Position + WayToPicture(plane);
        var chase = AddChase(plane, Vector3.Transform(shot.Eye - arrival, toPlane), Vector3.Transform(shot.At(0, 0, 50) - arrival, toPlane));
        chase.GetComponent<Camera>()!.FieldOfView = shot.FieldOfView;
        return chase;
    }

    /// <summary>The island, unless a scene flies elsewhere.</summary>
    protected virtual void AddLandscape(Camera camera) => new WorldObject("Landscape").AddComponent<OrrinEngine.Landscape>();

    /// <summary>The landscape, with a camera that looks along a beach. Returns the point of the water line to which both offsets are added.</summary>
    protected static Vector3 AddShore(Vector3 camera, Vector3 view)
    {
        var landscape = new WorldObject("Landscape").AddComponent<OrrinEngine.Landscape>();
        var shore = new Vector3(-3700, 0, -1000);
        while (landscape.SurfaceAt(shore.X, shore.Z) > 0) shore.Z -= 5;

        var eye = AddCamera(shore + camera, shore + view);
        eye.Near = 0.5f;
        eye.FarthestNear = 10;
        eye.Far = 30_000;
        return shore;
    }

    /// <summary>A fighter that flies straight on and passes a point just when the picture is taken.</summary>
    protected WorldObject AddArriving(string name, Vector3 point, Vector3 euler, float vapour = 0, bool isArmed = true)
    {
        var plane = AddPlane(name, point, euler, vapour: vapour, isArmed: isArmed);
        plane.AddComponent<Flight>();
        plane.Transform.Position -= WayToPicture(plane);
        return plane;
    }

    protected static WorldObject Add(string key, Transform? parent = null) =>
        Engine.Instantiate(Assets.Load<WorldObject>(key).Asset!, parent);

    /// <summary>A fighter as it flies: gear up, armed, engines burning, trails at its wing tips.</summary>
    internal static WorldObject AddPlane(string name, Vector3 position, Vector3 euler, float power = 1, float vapour = 0, bool isArmed = true)
    {
        var plane = Add("plane_prefab_" + name);
        plane.Transform.SetPose(position, Mathx.Euler(euler));
        plane.Transform.Find("LZ")!.WorldObject.SetActive(false);
        foreach (var mouth in Places(plane, engines))
        {
            var flame = Add("particle_prefab_EngineFlameV5_Attack", mouth).GetComponentInChildren<EngineFlame>()!;
            (flame.Power, flame.Size) = (power, name switch { "Monolith" => 1.2f, "Umbra" => 0.75f, "Boulder" => 0.85f, _ => 1.05f });
            flame.Nozzle = plane.Transform.Find("Skin/JL")!.GetComponent<Renderer>();
        }

        AppearanceControl.EquipTrail(plane.Transform, isPlayer: false);
        foreach (var root in Places(plane, roots)) Add("effect_TurnVapour", root).GetComponent<Vapour>()!.Strength = vapour;
        foreach (var (place, missile) in pylons)
            if (isArmed && name != "Umbra") // carries them inside
                Add("model_Missile_" + missile, plane.Transform.Find(place));

        return plane;
    }

    Vector3 WayToPicture(WorldObject plane) => plane.Transform.Forward * (plane.GetComponent<Flight>()!.Speed * SecondsToPicture);

    static IEnumerable<Transform> Places(WorldObject plane, string[] names) =>
        names.Select(name => plane.Transform.Find(name)).Where(place => place.Exists())!;
}
