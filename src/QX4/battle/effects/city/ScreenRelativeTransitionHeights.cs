namespace Zarn;

/// <summary>Shares of the picture's height below which each level of detail gives way to the next.</summary>
public struct ScreenRelativeTransitionHeights
{
    [Stored] public float[] TransitionHeights;

    public static implicit operator ScreenRelativeTransitionHeights(float[] heights) => new() { TransitionHeights = heights };

    public static implicit operator float[](ScreenRelativeTransitionHeights heights) => heights.TransitionHeights;
}
