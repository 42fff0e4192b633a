namespace OrrinEngine;

/// <summary>Shakes an object around its local position or rotation, to which it returns at the end.</summary>
public sealed class ShakeTween : Tween
{
    /// <summary>Random numbers for this effect alone, so that it doesn't change those that the game draws.</summary>
    static readonly RandomSource random = new(0);

    readonly Transform target;
    readonly bool turns;
    readonly Vector3[] offsets; // at even times; none at the start and the end
    Vector3 place;
    Quaternion rotation;

    /// <param name="strength">The greatest distance on each axis, or the greatest angle in degrees when it turns.</param>
    internal ShakeTween(Transform target, float duration, Vector3 strength, int vibrations, bool fades, bool turns) : base(duration, target)
    {
        this.target = target;
        this.turns = turns;
        Ease = Ease.Linear;
        offsets = new Vector3[Math.Max(1, vibrations) + 2];
        for (var i = 1; i < offsets.Length - 1; i++)
        {
            var way = random.Direction;
            if (Vector3.Dot(way, offsets[i - 1]) > 0) way = -way;
            offsets[i] = way * strength * (fades ? 1 - (i - 1) / (float)(offsets.Length - 2) : 1);
        }
    }

    private protected override void Begin() => (place, rotation) = (target.LocalPosition, target.LocalRotation);

    private protected override void Show(float progress)
    {
        var at = Mathx.Clamp01(progress) * (offsets.Length - 1);
        var last = Math.Min((int)at, offsets.Length - 2);
        var offset = Vector3.Lerp(offsets[last], offsets[last + 1], at - last);
        if (turns)
            target.LocalRotation = rotation * Mathx.Euler(offset);
        else
            target.LocalPosition = place + offset;
    }
}
