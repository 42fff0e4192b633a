namespace Gallery.Effects;

/// <summary>A plane with flames and trails hits another one.</summary>
public sealed class DogfightScene : GalleryScene
{
    public override string Title => "Dogfight";

    public override float SecondsToPicture => 3;

    public override void Build()
    {
        var camera = AddCamera(new Vector3(0, 600, 0), new Vector3(0, 600, 10));
        camera.Far = 30000;
        camera.FieldOfView = 58;
        var plane = AddPlane("Monolith", new Vector3(0, 590, 0));
        camera.WorldObject.AddComponent<Follow>().Target = plane.Transform;

        var boom = new WorldObject("Boom").AddComponent<Explosion>();
        boom.Size = 30;
        boom.Transform.Position = new Vector3(150, 680, 900);
    }

    static WorldObject AddPlane(string name, Vector3 position)
    {
        var plane = Engine.Instantiate(Assets.Load<WorldObject>("model_" + name).Asset!);
        plane.Transform.Position = position;
        plane.AddComponent<Cruise>();
        plane.Transform.Find("LZ")!.WorldObject.SetActive(false);
        foreach (var engine in (string[])["EL", "ER", "EM"])
        {
            var mouth = plane.Transform.Find(engine);
            if (!mouth.Exists()) continue;
            var flame = mouth.WorldObject.AddComponent<EngineFlame>();
            flame.Size = 1.2f;
            flame.Nozzle = plane.Transform.Find("Skin/JL")!.GetComponent<Renderer>();
        }

        foreach (var tip in (string[])["TL", "TR"])
            plane.Transform.Find(tip)!.WorldObject.AddComponent<TrailRenderer>();

        foreach (var wing in (string[])["WAL", "WAR"])
            plane.Transform.Find(wing)!.WorldObject.AddComponent<Vapour>().Strength = 1;

        return plane;
    }

    sealed class Cruise : SceneBehaviour
    {
        protected override void OnUpdate()
        {
            Transform.Euler = new Vector3(0, Transform.Euler.Y + 12 * Time.Delta, -50);
            Transform.Position += Transform.Forward * (220 * Time.Delta);
        }
    }

    sealed class Follow : SceneBehaviour
    {
        public Transform Target = null!;

        protected override void OnLateUpdate()
        {
            var back = Mathx.Euler(0, Target.Euler.Y, 0);
            Transform.Position = Target.Position + Vector3.Transform(new Vector3(6, 6, -24), back);
            Transform.LookAt(Target.Position + Vector3.Transform(new Vector3(9, 2, 24), back));
        }
    }
}
