namespace Zarn;

/// <summary>
/// The places on the HUD that are taken in the current frame, in canvas units from the picture's middle. Everything that points into the battle asks here
/// first, so that no text lies on another. <see cref="TargetRectMgr"/> owns it.
/// </summary>
public sealed class HudRoom
{
    const float FadeSeconds = 0.15f;

    // What is shown may come closer to others than what is not. Otherwise parts that just touch would flicker.
    const float ShownMargin = 4;
    const float HiddenMargin = 18;

    readonly List<(Rect Area, HudKind Kind)> taken = new(160);
    readonly List<(Rect Area, HudKind Kind)> reserved = new(48);

    /// <summary>Begins a frame, in which only the reserved places are taken.</summary>
    public void Clear()
    {
        taken.Clear();
        taken.AddRange(reserved);
        reserved.Clear();
    }

    public void Take(Rect area, HudKind kind) => taken.Add((area, kind));

    /// <summary>Takes a place from the next frame on. It is for parts that are placed after the units' markers and yet have priority over them.</summary>
    public void Reserve(Rect area, HudKind kind) => reserved.Add((area, kind));

    /// <summary>True if a part has reserved a place of that kind around the point since the frame began.</summary>
    public bool IsReserved(Vector2 point, HudKind kind, float distance)
    {
        foreach (var (other, otherKind) in reserved)
            if (otherKind == kind && Vector2.Distance(other.Center, point) < distance)
                return true;

        return false;
    }

    /// <param name="kinds">The kinds that the area must not touch.</param>
    public bool IsFree(Rect area, HudKind kinds, float margin = 0)
    {
        var (min, max) = (area.Min - new Vector2(margin), area.Max + new Vector2(margin));
        foreach (var (other, kind) in taken)
            if ((kind & kinds) != 0 && min.X < other.Max.X && min.Y < other.Max.Y && max.X > other.Min.X && max.Y > other.Min.Y)
                return false;

        return true;
    }

    /// <summary>
    /// The next opacity of a part that is shown while its area is free. It fades while others come close, and is gone as soon as it would touch them.
    /// </summary>
    public float Fade(float alpha, Rect area, HudKind kinds)
    {
        if (!IsFree(area, kinds)) return 0;
        var isFree = IsFree(area, kinds, alpha > 0 ? ShownMargin : HiddenMargin);
        return Mathx.Clamp01(alpha + (isFree ? 1 : -1) * Time.UnscaledDelta / FadeSeconds);
    }
}
