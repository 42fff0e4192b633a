namespace Zarn;

/// <summary>The look of speed lines. Lengths are in metres, times in seconds.</summary>
public static class SpeedLineParams
{
    /// <summary>Duration of one pass.</summary>
    public static float MoveTime;

    public static Color LineColor;

    /// <summary>Factor on the time between the first lines.</summary>
    public static float Num;

    /// <summary>Factor on the distance from the direction of flight.</summary>
    public static float Gene;

    /// <summary>Half the side of the square in the centre that stays free.</summary>
    public static int Width;

    // How far aside a line goes that would be in that square.
    public static float BeginPosXMin;
    public static float BeginPosXMax;

    // How far ahead lines begin.
    public static float BeginPosZMin;
    public static float BeginPosZMax;

    /// <summary>Increase of a line's opacity per second.</summary>
    public static int ColorGene;

    public static int Speed;

    // Each line gets a random factor between these two. Its opacity is multiplied by it 60 times a second.
    public static float AlphaRadioMax;
    public static float AlphaRadioMin;

    /// <summary>Enables speed lines for planes that are created from now on.</summary>
    public static bool Enabled;

    static SpeedLineParams() => Reset();

    [ResetState]
    static void Reset()
    {
        MoveTime = 0.26f;
        LineColor = new(0.8509804f, 1, 1);
        Num = 1;
        Gene = 1.3f;
        Width = 30;
        BeginPosXMin = 30;
        BeginPosXMax = 30;
        BeginPosZMin = 200;
        BeginPosZMax = 350;
        ColorGene = 5;
        Speed = 800;
        AlphaRadioMax = 0.9f;
        AlphaRadioMin = 0.2f;
        Enabled = true;
    }
}
