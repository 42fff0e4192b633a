namespace Zarn;

/// <summary>
/// Saves changes within a second, so that hardly anything is lost when the game is killed. It tells the player once if saving fails, and once if saved
/// data was damaged.
/// </summary>
[ExecutionOrder(StepOrder.First)]
public sealed class SaveWatch : SceneBehaviour
{
    const float SaveInterval = 1; // seconds

    /// <summary>Seconds between two writes while the player flies, because each takes 5 to 40 ms, and while writing fails.</summary>
    const float SlowSaveInterval = 30;

    const float ShowSeconds = 10;

    /// <summary>Pages on which no message is shown, because they close before anybody has read it.</summary>
    static readonly string[] passingPages = ["", "LoadingPage", "LoginPage"];

    SaveObstacle told;
    string? toldFile;
    double checkAt;
    double savedAt;
    double quietUntil;

    protected override void OnCreated() => Preferences.TrySaving();

    protected override void OnUpdate()
    {
        if (Time.RealSinceStartup >= checkAt)
        {
            checkAt = Time.RealSinceStartup + SaveInterval;
            if (!IsSlow || Time.RealSinceStartup >= savedAt + SlowSaveInterval) Save();
        }

        if (Preferences.Obstacle == SaveObstacle.None) told = SaveObstacle.None;
        if (Preferences.Obstacle == told && Preferences.DamagedFile == toldFile || !CanTell()) return;

        if (Preferences.DamagedFile != toldFile)
            Tell("SavedDataDamaged", toldFile = Preferences.DamagedFile);
        else
            Tell($"CannotSave{told = Preferences.Obstacle}", Host.DataFolder);
    }

    static bool IsSlow => Preferences.Obstacle != SaveObstacle.None || (BattleContext.InBattle && !PageMgr.IsPageActive("PausePage"));

    void Save()
    {
        savedAt = Time.RealSinceStartup;
        Preferences.Save();
    }

    bool CanTell() => Time.RealSinceStartup >= quietUntil && PageCache.Exist && !passingPages.Contains(PageCache.Inst.CurrentPathPoint.basePageName);

    void Tell(string textKey, string? file)
    {
        quietUntil = Time.RealSinceStartup + ShowSeconds;
        var text = LanguageManager.GetValue(textKey, file ?? "");
        PageMgr.ShowTipPage("TipPage", PageParam.Hash("Text", text, "Kind", (int)TipsType.Warning, "Seconds", ShowSeconds));
    }
}
