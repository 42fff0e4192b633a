/*
 * Sends two fighters over the water, about 22 m up in the leader's case, and adds the harbour
 * around them. AddLowPlane joins each plane with a spray of its own, which Below moves along the
 * surface underneath.
 */
using Gallery.Landscape;

namespace Gallery.Effects;

/// <summary>Two fighters so low over the harbour that they whirl up the sea.</summary>
public sealed class HarbourScene : EffectScene
{
    public override string Title => "Low over the harbour";

    public override float SecondsToPicture => 2.5f;

    public override void Build()
    {
        var shot = new Shot(new Vector3(-1500, 24, -3120), Heading: 47, Pitch: -2.5f);
        var leader = AddLowPlane("Scythe", shot.At(0.24f, -0.28f, 19), 16);
        Coats.Wear(leader, Assets.Load<Material>("plane_material_sd_Scythe_Ivory").Asset!);
        AddLowPlane("Cinder", shot.At(-0.4f, 0.08f, 55), 9);
        AddChase(leader, shot);
        TownScene.AddHarbour();
    }

    WorldObject AddLowPlane(string name, Vector3 position, float roll)
    {
        var plane = AddArriving(name, position, new Vector3(0, 42, roll));
        var spray = Add("effect_SeaSpray").AddComponent<Below>();
        spray.Plane = plane.Transform;
        return plane;
    }

    /// <summary>Stays on the water below a plane.</summary>
    sealed class Below : SceneBehaviour
    {
        public Transform Plane { get; set; } = null!;

        /// <summary>
        /// Runs after the planes have moved in their OnUpdate, so the spray doesn't lag a frame. It
        /// trails 12 m behind and stays at height 0.5 because these planes fly level; the turn by
        /// -90° points it upwards.
        /// </summary>
        protected override void OnLateUpdate() =>
            Transform.SetPose(Plane.Position with { Y = 0.5f } - Plane.Forward * 12, Mathx.Euler(-90, 0, 0));
    }
}
