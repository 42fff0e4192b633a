/*
 * Each level picks an engine quality level by name and the number of frames over which cloud
 * updates are spread, then switches the haze on. Calling High, Medium or Low directly applies a
 * level without recording it in QualityLevel.
 */
namespace Zarn;

/// <summary>Sets the graphics quality in three levels.</summary>
public static class QualityController
{
    /// <summary>The level that was set last.</summary>
    public static QualityLevel QualityLevel { get; set; }

    public static void SetQualityLevel(int level) => SetQualityLevel((QualityLevel)level);

    /// <summary>Sets the level. Unknown values are ignored.</summary>
    public static void SetQualityLevel(QualityLevel level)
    {
        Log.Info($"SetQualityLevel : {level}");
        // Set before the switch, so a value without a case is still recorded while the engine's
        // settings stay as they are.
        QualityLevel = level;
        switch (level)
        {
            case QualityLevel.High:
                High();
                break;
            case QualityLevel.Medium:
                Medium();
                break;
            case QualityLevel.Low:
                Low();
                break;
        }
    }

    public static void High() => Apply("Beautiful", cloudFrames: 3);

    public static void Medium() => Apply("Simple", cloudFrames: 7);

    public static void Low() => Apply("Fast", cloudFrames: 9);

    public static bool FogEnable() => true;

    static void Apply(string engineLevel, int cloudFrames)
    {
        // The number of levels before the named one is its index: two before it give 2.
        Quality.Level = Quality.Levels.TakeWhile(level => level.Name != engineLevel).Count();
        CloudController.SetOptimizeFrame(cloudFrames);
        GlobalFogControl.EnableFog();
    }

    [ResetState]
    static void Reset() => QualityLevel = QualityLevel.High;
}
