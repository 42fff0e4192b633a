namespace Zarn;

/// <summary>
/// Electronic warfare: a target's jamming weakens its attackers. An attacker's anti-interference reduces that effect, but has no other benefit.
/// </summary>
public static class Interference
{
    /// <summary>The remaining share of a lock distance or a missile's turn rate; at most 1.</summary>
    public static float Share(float antiInterference, float jamming) => MathF.Min(antiInterference + 1 - jamming, 1);

    /// <summary>The factor on the duration of a lock; at least 1.</summary>
    public static float Delay(float antiInterference, float jamming) => MathF.Max(1 - antiInterference + jamming, 1);
}
