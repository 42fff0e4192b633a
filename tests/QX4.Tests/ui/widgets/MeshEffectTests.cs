using Lintel.Vista.Collections;
using Lintel.Vista.Effects;
using UIEffect;
using VistaExtend;

namespace QX4.Tests.UI;

public class MeshEffectTests : WidgetFixture
{
    static readonly Rect whole = new(-100, -50, 200, 100);

    readonly Sprite framed = new(new Texture2D(64, 64), border: new Vector4(16, 8, 4, 2));

    [Theory]
    [InlineData(Effect.None, 0, 1, 0, 0)]
    [InlineData(Effect.Shadow, 3, 2, 3, 3)]
    [InlineData(Effect.Outline, 3, 5, 1, -1)]
    [InlineData(Effect.OutlineAndShadow, 0, 9, 0.25f, -0.43f)]
    [InlineData(Effect.OutlineAndShadow, 3, 10, 3, 3)]
    public void CopiesAreDrawnBeforeTheGraphic(Effect effect, float shadow, int quads, float firstX, float firstY)
    {
        var drawn = Draw<Image, OutlineShadow>(copies =>
        {
            copies.Effect = effect;
            copies.shadowEffectDistance = new Vector2(shadow);
            copies.UsePointProjection = false;
        }).Quads.ToList();
        Assert.Equal((quads, whole, new Color32(255, 255, 255)), (drawn.Count, MeshProbe.BoundsOf(drawn[^1]), drawn[^1][0].Color));
        AssertNear(new Vector2(firstX, firstY), MeshProbe.BoundsOf(drawn[0]).Center);
        Assert.All(drawn[..^1], quad => Assert.Equal(new Color32(0, 0, 0), quad[0].Color));
    }

    [Fact]
    public void ShadowAndHaloGrowEachGlyph()
    {
        foreach (var (drawn, growth) in new[] { (Draw<Text, OutlineShadow>(copies => copies.Effect = Effect.Shadow), 4), (Draw<Text, TextHalo>(_ => { }), 40) })
        {
            var boxes = drawn.Quads.Select(MeshProbe.BoundsOf).ToList();
            Assert.Equal(4, boxes.Count);
            AssertNear(boxes[3].Size + new Vector2(growth), boxes[1].Size);
            AssertNear(boxes[3].Center, boxes[1].Center);
        }
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 8)]
    public void AHaloSurroundsItsImageUntilItIsDisabled(bool isSliced, int cells)
    {
        var drawn = Draw<Image, ImageHalo>(halo => (halo.haloSprite, halo.useSlicedType) = (framed, isSliced));
        Assert.Equal((6 * cells + 6, new Rect(-106, -54, 212, 108), Vector2.One), (drawn.Stream.Count, MeshProbe.BoundsOf(drawn.Stream), drawn.Stream[^9].Uv1));
        drawn.GetComponent<ImageHalo>()!.Enabled = false;
        Engine.Step();
        Assert.Equal((6, false), (drawn.Stream.Count, drawn.GetComponent<Image>()!.Material.Exists()));
    }

    [Theory]
    [InlineData(1.5f, 1, 2.5f, 40)] // the top strip, half-way
    [InlineData(1.5f, 3, -2.5f, -40)]
    [InlineData(4, 0, -90, 2.5f)] // the left one, after the horizontal run and a pause
    [InlineData(9, 1, 2.5f, 40)]
    public void LightsRunAlongTheEdgesInTurn(float seconds, int strip, float x, float y)
    {
        var drawn = Draw<Image, MarqueeLight>(_ => { });
        Engine.StepFor(seconds - 1 / 60.0);
        var strips = drawn.Quads.ToList();
        AssertNear(new Vector2(x, y), MeshProbe.BoundsOf(strips[strip]).Center, 2);
        Assert.Equal((255, 0), ((int)strips[strip][0].Color.A, (int)strips[(strip + 1) % 4][0].Color.A));
    }

    [Theory]
    [InlineData("", 1, 0, 0, 1, 1)]
    [InlineData("horizontalFlip", 1, 1, 0, 0, 1)]
    [InlineData("horizontalMirror", 2, 0, 0, 0, 1)]
    [InlineData("verticalMirror", 2, 0, 1, 1, 1)]
    [InlineData("horizontalMirror verticalMirror verticalFlip", 4, 0, 0, 0, 0)]
    [InlineData("sliced verticalFlip", 9, 0, 1, 1, 0)]
    [InlineData("sliced horizontalMirror verticalMirror", 16, 0, 1, 0, 1)]
    [InlineData("frame", 4, 0, 0, 1, 1)]
    [InlineData("sliced frame", 12, 0, 0, 1, 1)]
    public void AnImageIsMirroredFlippedAndFramed(string options, int quads, float leftU, float bottomV, float rightU, float topV)
    {
        var image = Add<AdvancedImage>(image => image.Sprite = framed);
        image.horizontalFlip = Has("horizontalFlip");
        image.verticalFlip = Has("verticalFlip");
        image.horizontalMirror = Has("horizontalMirror");
        image.verticalMirror = Has("verticalMirror");
        image.Kind = Has("sliced") ? ImageKind.Sliced : ImageKind.Simple;
        image.FillCenter = !Has("frame");
        image.fillBorders = new Vector4(0.1f);
        var drawn = MeshProbe.On(image);
        Engine.Step();
        Assert.Equal((quads, new Vector2(leftU, bottomV), new Vector2(rightU, topV)), (drawn.Quads.Count(), UvAt(whole.Min), UvAt(whole.Max)));

        bool Has(string option) => options.Contains(option);

        Vector2 UvAt(Vector2 corner) => drawn.Stream.First(vertex => vertex.Position.AsVector2() == corner).Uv0;
    }

    [Theory]
    [InlineData(2, false, 190, 0, true)]
    [InlineData(2, false, 210, 0, false)]
    [InlineData(0.5f, false, 40, 0, true)]
    [InlineData(0.5f, false, 60, 0, false)]
    [InlineData(1, true, -50, -25, true)]
    [InlineData(1, true, 50, 25, false)]
    public void TheHitAreaCanDifferFromTheRectangle(float scale, bool isTriangle, float x, float y, bool hits)
    {
        framed.SetShape([new(0, 0), new(0, 64), new(64, 0)], [0, 1, 2]);
        var image = Add<AdvancedImage>(image =>
        {
            image.Sprite = framed;
            image.hitScale = new Vector2(scale);
            image.useSpriteHitArea = isTriangle;
        });
        var clicked = false;
        image.WorldObject.AddComponent<Button>().OnClick.AddListener(() => clicked = true);
        Click(image, new Vector2(x, y));
        Assert.Equal(hits, clicked);
    }

    [Fact]
    public void AParticleIsAQuadWithItsFrameAndColour()
    {
        var (effect, system) = AddParticles(effect =>
        {
            effect.m_UseParticleColor = false;
            effect.BlendRatio = 0.5f;
            effect.Color = new Color(1, 0.5f, 0.25f, 0.8f);
        });
        system.Rate = 0;
        system.Columns = 4;
        system.Rows = 2;
        system.StartSpeed = 0;
        system.StartSize = 10;
        system.Emit(100);
        (system.Particles[0].Position, system.Particles[0].LifeLeft) = (new Vector3(20, 30, 9), 3.5f);
        var drawn = MeshProbe.On(effect);
        Engine.Step();
        var first = drawn.Quads.First();
        Assert.Equal((15, new Rect(15, 25, 10, 10)), (drawn.Quads.Count(), MeshProbe.BoundsOf(first)));
        Assert.Equal((new Vector2(0.5f, 0), new Vector2(0.75f, 0.5f), (Color32)new Color(1, 0.75f, 0.375f, 0.4f)), (first[0].Uv0, first[2].Uv0, first[0].Color));
    }

    [Theory]
    [InlineData(AutoPlayMode.Default, 1, false, true)]
    [InlineData(AutoPlayMode.Customize, 1, false, true)]
    [InlineData(AutoPlayMode.Default, 0.00001f, true, true)]
    [InlineData(AutoPlayMode.Default, 0.00001f, false, false)]
    public void ParticlesPlayAndStopByTheirId(AutoPlayMode mode, float timeScale, bool ignoresIt, bool runs)
    {
        Time.Scale = timeScale;
        var drawn = MeshProbe.On(AddParticles(effect =>
        {
            effect.Id = "Gift";
            effect.AutoPlay = false;
            effect.PlayMode = mode;
            effect.IgnoreTimeScale = ignoresIt;
        }).Effect);
        UIParticleSystem.PlayByID("Gift");
        Engine.StepFor(1);
        Assert.Equal(runs, drawn.Quads.Count() >= 3);
        UIParticleSystem.StopByID("Gift");
        Engine.Step();
        Assert.Empty(drawn.Stream);
    }

    [Fact]
    public void AnEarlierTimedPlayDoesNotStopALaterOne()
    {
        var effect = AddParticles(_ => { }).Effect;
        effect.Play(1);
        effect.Play(2);
        Engine.StepFor(1.5);
        Assert.Equal(UIParticleSystem.State.Play, effect.state);
        Engine.StepFor(0.6);
        Assert.Equal(UIParticleSystem.State.Stop, effect.state);
    }

    [Fact]
    public void APooledListComesBackEmptyAndOnlyOnce()
    {
        var list = ListPool<Guid>.Get();
        list.Add(Guid.Empty);
        ListPool<Guid>.Recycle(list);
        Assert.Throws<InvalidOperationException>(() => ListPool<Guid>.Recycle(list));
        Assert.Same(list, ListPool<Guid>.Get());
        Assert.Empty(list);
    }

    MeshProbe Draw<TGraphic, TEffect>(Action<TEffect> setUp) where TGraphic : Graphic, new() where TEffect : Component, new()
    {
        var graphic = Add<TGraphic>(graphic => setUp(graphic.WorldObject.AddComponent<TEffect>()));
        if (graphic is Text text) text.text = "a b";
        var drawn = MeshProbe.On(graphic);
        Engine.Step();
        return drawn;
    }

    (UIParticleSystem Effect, ParticleSystem System) AddParticles(Action<UIParticleSystem> setUp)
    {
        var system = Add<ParticleSystem>(system => setUp(system.WorldObject.AddComponent<UIParticleSystem>()));
        return (system.GetComponent<UIParticleSystem>()!, system);
    }
}
