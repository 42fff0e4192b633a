using Lintel.Vista.Collections;
using Lintel.Vista.Effects;

namespace UIEffect;

/// <summary>Base of soft glows behind a graphic. They consist of extra quads with the halo sprite in the second texture coordinates.</summary>
public abstract class Halo : StreamEffect
{
    static readonly PropertyId haloTexId = "_HaloTex";
    static readonly PropertyId haloColorId = "_HaloColor";

    static readonly Shader shader = InterfaceShader.Make("Hidden/TextHalo", """
        uniform sampler2D _HaloTex;
        uniform vec4 _HaloColor;

        void main()
        {
            vec4 halo = textureLod(_HaloTex, vUv1, 0) * _HaloColor;
            vec4 own = picture();
            outColor = (vUv1 == vec2(0) ? own : vec4(halo.rgb, 1) * halo.a * vColor.a) * inside();
        }
        """);

    /// <summary>Distance that the glow extends beyond the graphic.</summary>
    [Stored] public Vector2 expandSize;

    [Stored] public Color haloColor = Color.White;

    Material? material;

    public Texture? HaloTex => HaloSprite.OrNull()?.Texture;

    protected abstract Sprite? HaloSprite { get; }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (Graphic.OrNull() is not { } graphic) return;
        graphic.Material = material = InterfaceShader.MakeMaterial(shader);
        UpdateMaterial();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        if (Graphic.OrNull() is { } graphic) graphic.Material = null;
        Engine.Destroy(material);
        material = null;
    }

    protected void UpdateMaterial()
    {
        if (!material.Exists()) return;
        material.SetTexture(haloTexId, HaloTex);
        material.SetColor(haloColorId, haloColor);
    }

    protected sealed override void Modify(List<UiVertex> stream)
    {
        UpdateMaterial(); // scripts set the colour directly
        if (HaloSprite.OrNull() is not { } sprite || stream.Count < 6) return;
        var halo = ListPool<UiVertex>.Get();
        AddHalo(halo, stream, sprite);
        stream.InsertRange(0, halo);
        ListPool<UiVertex>.Recycle(halo);
    }

    /// <summary>Adds an enlarged copy of each quad that has a height.</summary>
    protected virtual void AddHalo(List<UiVertex> halo, List<UiVertex> own, Sprite sprite)
    {
        var (uv, isText) = (sprite.OuterUv, Graphic is Text);
        for (var quad = 0; quad + 6 <= own.Count; quad += 6)
        {
            if (own[quad].Position.Y == own[quad + 2].Position.Y) continue;
            for (var i = quad; i < quad + 6; i++)
            {
                var way = isText ? GlyphOffset(i) : ImageOffset(i);
                halo.Add(own[i] with { Position = own[i].Position + new Vector3(way * expandSize, 0), Uv1 = new Vector2(way.X < 0 ? uv.X : uv.Z, way.Y < 0 ? uv.Y : uv.W) });
            }
        }
    }
}
