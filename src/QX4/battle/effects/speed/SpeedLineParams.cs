namespace Zarn;

/// <summary>How speed lines look. Lengths are metres, times seconds.</summary>
public static class SpeedLineParams
{
    /// <summary>How long one line lasts.</summary>
    public static float MoveTime = 0.26f;

    public static Color LineColor = new(0.8509804f, 1, 1);

    /// <summary>Factor for the time between the first lines.</summary>
    public static float Num = 1;

    /// <summary>Factor for how far from the line of flight they are.</summary>
    public static float Gene = 1.3f;

    /// <summary>Half the square in the middle that stays free.</summary>
    public static int Width = 30;

    // How far aside a line goes that would be in that square.
    public static float BeginPosXMin = 30;
    public static float BeginPosXMax = 30;

    // How far ahead lines begin.
    public static float BeginPosZMin = 200;
    public static float BeginPosZMax = 350;

    /// <summary>Opacity that a line gains in a second.</summary>
    public static int ColorGene = 5;

    public static int Speed = 800;

    // Of the share of its opacity that a line keeps in each sixtieth of a second.
    public static float AlphaRadioMax = 0.9f;
    public static float AlphaRadioMin = 0.2f;

    /// <summary>Off: planes that are made from now on have none.</summary>
    public static bool Enabled = true;
}
