namespace Zarn;

/// <summary>
/// Saves changes every 30 seconds, so that little is lost in a crash. It tells the player once if saving fails, and once if saved data was damaged.
/// </summary>
[ExecutionOrder(StepOrder.First)]
public sealed class SaveWatch : SceneBehaviour
{
    const float SaveInterval = 30; // seconds
    const float ShowSeconds = 10;

    /// <summary>Pages on which no message is shown, because they close before anybody has read it.</summary>
    static readonly string[] passingPages = ["", "LoadingPage", "LoginPage"];

    SaveObstacle told;
    string? toldFile;
    double saveAt;
    double quietUntil;

    protected override void OnCreated() => Preferences.TrySaving();

    protected override void OnUpdate()
    {
        if (Time.RealSinceStartup >= saveAt)
        {
            saveAt = Time.RealSinceStartup + SaveInterval;
            Preferences.Save();
        }

        if (Preferences.Obstacle == SaveObstacle.None) told = SaveObstacle.None;
        if (Preferences.Obstacle == told && Preferences.DamagedFile == toldFile || !CanTell()) return;

        if (Preferences.DamagedFile != toldFile)
            Tell("SavedDataDamaged", toldFile = Preferences.DamagedFile);
        else
            Tell($"CannotSave{told = Preferences.Obstacle}", Host.DataFolder);
    }

    bool CanTell() => Time.RealSinceStartup >= quietUntil && PageCache.Exist && !passingPages.Contains(PageCache.Inst.CurrentPathPoint.basePageName);

    void Tell(string textKey, string? file)
    {
        quietUntil = Time.RealSinceStartup + ShowSeconds;
        var text = LanguageManager.GetValue(textKey, file ?? "");
        PageMgr.ShowTipPage("TipPage", PageParam.Hash("Text", text, "Kind", (int)TipsType.Warning, "Seconds", ShowSeconds));
    }
}
