namespace Gallery.Effects;

/// <summary>Two fighters so low over the harbour that they whirl up the sea.</summary>
public sealed class HarbourScene : EffectScene
{
    public override string Title => "Low over the harbour";

    public override float SecondsToPicture => 2.5f;

    public override void Build()
    {
        var leader = AddLowPlane("Umbra", new Vector3(-1850, 19, -3470), 14);
        AddLowPlane("Scythe", new Vector3(-1815, 22, -3395), 10);
        AddChase(leader, new Vector3(-8, 3.5f, -22), new Vector3(-4, 5, 40));
    }

    static WorldObject AddLowPlane(string name, Vector3 position, float roll)
    {
        var plane = AddPlane(name, position, new Vector3(0, 44, roll));
        plane.AddComponent<Flight>();
        var spray = Add("effect_SeaSpray").AddComponent<Below>();
        spray.Plane = plane.Transform;
        return plane;
    }

    /// <summary>Stays on the water below a plane.</summary>
    sealed class Below : SceneBehaviour
    {
        public Transform Plane { get; set; } = null!;

        protected override void OnLateUpdate() =>
            Transform.SetPose(Plane.Position with { Y = 0.5f } - Plane.Forward * 12, Mathx.Euler(-90, 0, 0));
    }
}
