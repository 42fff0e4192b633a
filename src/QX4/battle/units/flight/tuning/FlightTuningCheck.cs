/*
 * Reads a tuning file into a throwaway instance of the class that its key selects, so a value is
 * parsed here as it is in flight; other keys are ignored.
 */
namespace Zarn;

/// <summary>Finds typing mistakes in the flight model's tuning files, for the content check.</summary>
public static class FlightTuningCheck
{
    public static void Check(AssetFile file)
    {
        BaseParams? tuning = file.Key switch
        {
            "config_FlyParams" => new FlyParams(),
            "config_HorizRollArgs" => new HorizRollArgs(),
            "config_FlipFlopArgs" => new FlipFlopArgs(),
            "config_ClimboutArgs" => new ClimboutArgs(),
            _ => null,
        };
        if (tuning == null) return;
        var json = new WatchedJson(file);
        // Take stops at the first malformed value, so later ones surface only once that is
        // corrected.
        tuning.Take(json.Root as Dictionary<string, object?>, (_, mistake) => json.Report(mistake));
        json.ReportUnknown();
    }
}
