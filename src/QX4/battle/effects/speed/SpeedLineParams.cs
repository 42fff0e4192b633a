namespace Zarn;

/// <summary>How speed lines look. Lengths are metres, times seconds.</summary>
public static class SpeedLineParams
{
    /// <summary>How long one line lasts.</summary>
    public static float MoveTime;

    public static Color LineColor;

    /// <summary>Factor for the time between the first lines.</summary>
    public static float Num;

    /// <summary>Factor for how far from the line of flight they are.</summary>
    public static float Gene;

    /// <summary>Half the square in the middle that stays free.</summary>
    public static int Width;

    // How far aside a line goes that would be in that square.
    public static float BeginPosXMin;
    public static float BeginPosXMax;

    // How far ahead lines begin.
    public static float BeginPosZMin;
    public static float BeginPosZMax;

    /// <summary>Opacity that a line gains in a second.</summary>
    public static int ColorGene;

    public static int Speed;

    // Of the share of its opacity that a line keeps in each sixtieth of a second.
    public static float AlphaRadioMax;
    public static float AlphaRadioMin;

    /// <summary>Off: planes that are made from now on have none.</summary>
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
