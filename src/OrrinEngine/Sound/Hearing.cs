namespace OrrinEngine;

/// <summary>How loud a source is in the left and the right ear.</summary>
static class Hearing
{
    /// <summary>How much of a sound from one side the other ear misses.</summary>
    const float SideLoss = 0.6f;

    public static Vector2 Loudness(AudioSource source)
    {
        var full = new Vector2(AudioListener.Volume);
        if (!source.Positioned || AudioListener.Active.OrNull() is not { } ears) return full;

        var way = source.Transform.Position - ears.Transform.Position;
        var distance = way.Length();
        var near = Fading(distance, source.MinDistance, source.MaxDistance);
        return full * near * Sides(distance < 1 ? 0 : Vector3.Dot(way, ears.Transform.Right) / distance);
    }

    /// <summary>Volume by distance: falls linearly from 1 at the smaller distance to 0 at the larger one.</summary>
    public static float Fading(float distance, float min, float max) =>
        distance <= min ? 1 : distance >= max ? 0 : (max - distance) / (max - min);

    /// <param name="side">-1 quite left, 1 quite right.</param>
    static Vector2 Sides(float side) => new(1 - SideLoss * Math.Max(0, side), 1 - SideLoss * Math.Max(0, -side));
}
