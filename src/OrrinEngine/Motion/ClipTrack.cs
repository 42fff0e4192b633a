namespace OrrinEngine;

/// <summary>The curves of one node in a clip.</summary>
public sealed class ClipTrack
{
    /// <summary>Path from the player's object ("Actor/Camera"); empty for the object itself.</summary>
    [Stored] public string Path { get; set; } = "";

    [Stored] public ClipValue Moves { get; set; }

    /// <summary>Curve for the x axis. Axes without a curve don't change.</summary>
    [Stored] public AnimationCurve? X { get; set; }

    [Stored] public AnimationCurve? Y { get; set; }

    [Stored] public AnimationCurve? Z { get; set; }

    internal float Length => MathF.Max(X?.Length ?? 0, MathF.Max(Y?.Length ?? 0, Z?.Length ?? 0));

    internal void Apply(Transform node, float time)
    {
        switch (Moves)
        {
            case ClipValue.Position:
                node.LocalPosition = At(node.LocalPosition, time);
                break;
            case ClipValue.Rotation:
                node.LocalEuler = At(X == null || Y == null || Z == null ? node.LocalEuler : default, time);
                break;
            case ClipValue.Scale:
                node.LocalScale = At(node.LocalScale, time);
                break;
        }
    }

    Vector3 At(Vector3 now, float time) =>
        new(X?.Evaluate(time) ?? now.X, Y?.Evaluate(time) ?? now.Y, Z?.Evaluate(time) ?? now.Z);
}
