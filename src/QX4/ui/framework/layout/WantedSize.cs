/// <summary>The minimum, preferred and flexible size of a part along one axis.</summary>
public readonly record struct WantedSize(float Min, float Preferred, float Flexible)
{
    /// <summary>The combined sizes from the layout elements on a part.</summary>
    public static WantedSize Of(RectTransform part, int axis) =>
        new(LayoutSizes.Min(part, axis), LayoutSizes.Preferred(part, axis), LayoutSizes.Flexible(part, axis));

    public static WantedSize Exactly(float size) => new(size, size, 0);

    /// <summary>The size for a <see cref="FitMode"/>.</summary>
    public float For(FitMode mode) => mode == FitMode.MinSize ? Min : Preferred;

    /// <summary>
    /// The part's length in a group whose children need <paramref name="total"/>: the minimum, then up to the preferred size, then a share of the
    /// remaining space.
    /// </summary>
    public float ShareOf(float room, WantedSize total)
    {
        var towardsPreferred = total.Min == total.Preferred ? 0 : Math.Clamp((room - total.Min) / (total.Preferred - total.Min), 0, 1);
        var perFlexible = total.Flexible > 0 ? Math.Max(0, room - total.Preferred) / total.Flexible : 0;
        return Min + towardsPreferred * (Preferred - Min) + perFlexible * Flexible;
    }

    /// <summary>The remaining space that the part doesn't use.</summary>
    public float Unused(float room) => Flexible == 0 ? Math.Max(0, room - Preferred) : 0;
}
