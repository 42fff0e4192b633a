namespace Zarn;

/// <summary>How speed lines look. Lengths are metres, times seconds.</summary>
public static class SpeedLineParams
{
    /// <summary>How long one line lasts.</summary>
    public const float MoveTime = 0.26f;

    /// <summary>Factor for the time between the first lines.</summary>
    public const float Num = 1;

    /// <summary>Farthest from the line of flight.</summary>
    public const float Radius = 45 * 1.3f;

    /// <summary>Half the square in the middle that stays free.</summary>
    public const int Width = 30;

    public const float BeginPosZMin = 200;
    public const float BeginPosZMax = 350;

    /// <summary>Opacity that a line gains in a second.</summary>
    public const int ColorGene = 5;
    public const int Speed = 800;

    // Of the lines' opacities.
    public const float AlphaRadioMin = 0.2f;
    public const float AlphaRadioMax = 0.9f;

    public static readonly Color LineColor = new(0.8509804f, 1, 1);
}
