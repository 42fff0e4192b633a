namespace Zarn;

/// <summary>Electronic warfare: a target's jamming weakens whoever aims at it, and the attacker's anti-interference cancels that, but never more.</summary>
public static class Interference
{
    /// <summary>What is left of a lock distance or a missile's turn rate; at most 1.</summary>
    public static float Share(float antiInterference, float jamming) => MathF.Min(antiInterference + 1 - jamming, 1);

    /// <summary>How many times as long a lock takes; at least 1.</summary>
    public static float Delay(float antiInterference, float jamming) => MathF.Max(1 - antiInterference + jamming, 1);
}
