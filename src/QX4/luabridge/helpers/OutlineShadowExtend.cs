using Lintel.Vista.Effects;

/// <summary>The distance of an outline as separate numbers, for scripts.</summary>
public static class OutlineShadowExtend
{
    public static void SetOutlineEffectDistance(this OutlineShadow effect, float x, float y) => effect.outlineEffectDistance = new Vector2(x, y);

    public static void GetOutlineEffectDistance(this OutlineShadow effect, out float x, out float y) => (x, y) = (effect.outlineEffectDistance.X, effect.outlineEffectDistance.Y);
}
