namespace OrrinEngine;

/// <summary>Shows bodies that move in physics steps smoothly in frames, which come at other times.</summary>
static class Bodies
{
    public static List<Rigidbody> Gliding { get; } = [];

    /// <summary>Completes all interpolated movements before a physics step.</summary>
    public static void Arrive()
    {
        foreach (var body in Gliding) body.Arrive();
    }

    /// <param name="progress">The part of a physics step that has passed since the last one, from 0 to 1.</param>
    public static void Glide(float progress)
    {
        for (var i = Gliding.Count - 1; i >= 0; i--)
            if (!Gliding[i].Glide(progress))
                Gliding.RemoveAt(i);
    }

    [ResetState]
    static void Reset() => Gliding.Clear();
}
