/// <summary>The side of the caller on which a bubble opens.</summary>
public enum BubbleDirection
{
    Left = 0,
    Bottom = 1,
    Right = 2,
    Top = 3,

    /// <summary>Towards the centre of the screen.</summary>
    Auto = 4,
}
