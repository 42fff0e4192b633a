using Zarn;

namespace UIEffect;

/// <summary>A round glow behind each glyph of a text.</summary>
public class TextHalo : Halo
{
    Sprite? haloSprite;

    public TextHalo() => expandSize = new Vector2(20, 20);

    protected override Sprite? HaloSprite => haloSprite.OrNull() ?? (haloSprite = Loader.SpriteLoader("Glow_Round"));

    public void SetHaloColor(float r, float g, float b, float a)
    {
        haloColor = new Color(r, g, b, a);
        UpdateMaterial();
    }
}
