namespace Zarn;

/// <summary>Turns a fighter's model into a boss: larger, with a coloured light and a smoke trail at each wing tip.</summary>
public class BossLook : SceneBehaviour
{
    const float SmokeOpacity = 0.85f;

    [Stored] public float Scale = 1;
    [Stored] public Color Color = Color.White;

    /// <summary>The template for the wing tips, with a <see cref="Glow"/> and a <see cref="TrailRenderer"/>.</summary>
    [Stored] public WorldObject WingTip;

    protected override void OnCreated()
    {
        Transform.LocalScale = new Vector3(Scale);
        foreach (var tip in (ReadOnlySpan<string>)["TL", "TR"])
        {
            var effect = Engine.Instantiate(WingTip, Transform.Find(tip));
            effect.GetComponent<Glow>()!.Color = Color;
            effect.GetComponent<TrailRenderer>()!.Color = Color with { A = SmokeOpacity };
        }
    }
}
