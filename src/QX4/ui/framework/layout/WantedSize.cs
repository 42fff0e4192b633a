/// <summary>The minimum, preferred and flexible size of a part along one axis.</summary>
public readonly record struct WantedSize(float Min, float Preferred, float Flexible)
{
    /// <summary>What the layout elements on a part answer.</summary>
    public static WantedSize Of(RectTransform part, int axis) =>
        new(LayoutSizes.Min(part, axis), LayoutSizes.Preferred(part, axis), LayoutSizes.Flexible(part, axis));

    public static WantedSize Exactly(float size) => new(size, size, 0);

    /// <summary>The size that a fitter gives it.</summary>
    public float For(FitMode mode) => mode == FitMode.MinSize ? Min : Preferred;

    /// <summary>Its length in a group that wants <paramref name="total"/>: the minimum, then as much of the preferred size as fits, then a share of the rest.</summary>
    public float ShareOf(float room, WantedSize total)
    {
        var towardsPreferred = total.Min == total.Preferred ? 0 : Math.Clamp((room - total.Min) / (total.Preferred - total.Min), 0, 1);
        var perFlexible = total.Flexible > 0 ? Math.Max(0, room - total.Preferred) / total.Flexible : 0;
        return Min + towardsPreferred * (Preferred - Min) + perFlexible * Flexible;
    }

    /// <summary>The room that it leaves empty.</summary>
    public float Unused(float room) => Flexible == 0 ? Math.Max(0, room - Preferred) : 0;
}
