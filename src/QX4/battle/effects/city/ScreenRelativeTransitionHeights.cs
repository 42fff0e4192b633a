namespace Zarn;

/// <summary>The screen heights, as shares of the picture, below which each level of detail is replaced by the next.</summary>
public struct ScreenRelativeTransitionHeights
{
    [Stored] public float[] TransitionHeights;

    public static implicit operator ScreenRelativeTransitionHeights(float[] heights) => new() { TransitionHeights = heights };

    public static implicit operator float[](ScreenRelativeTransitionHeights heights) => heights.TransitionHeights;
}
