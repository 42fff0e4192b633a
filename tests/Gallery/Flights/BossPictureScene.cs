using Gallery.Effects;

namespace Gallery.Flights;

/// <summary>The picture of a boss on the page where he is chosen. The second is also the picture of the mode.</summary>
public abstract class BossPictureScene(int number, string fighter, Shot shot, Vector3 euler) : EffectScene
{
    public override string Title => $"The picture of a fight: Boss{number}";

    public override float SecondsToPicture => 3;

    public override void Build()
    {
        var boss = AddArriving($"Boss{number}", shot.At(0, 0, 42), euler, isArmed: false);
        Coats.Wear(boss, Assets.Load<Material>($"plane_material_sd_{fighter}_Boss").Asset!);
        AddChase(boss, shot);
    }
}
