using Zarn.QX4;

namespace Zarn;

/// <summary>The cutscene clips before missions and campaign battles. Their names and timing depend on the running battle's mode.</summary>
public class DramaAnimationClipMgr
{
    const int LevelsPerMission = 3;

    static readonly string[] airIntercept = ["AirIntercept_1", "AirIntercept_2", "AirIntercept_3"];
    static readonly string[] escortAirbus = ["EscortAirbus_1", "EscortAirbus_2", "EscortAirbus_3"];
    static readonly string[][] missions =
    [
        ["DramaAnim_a1", "DramaAnim_a2", "DramaAnim_a3"],
        ["DramaAnim_b4", "DramaAnim_b5", "DramaAnim_b6"],
        ["DramaAnim_c7", "DramaAnim_c8", "DramaAnim_c9", "DramaAnim_c10"],
        ["DramaAnim_d1", "DramaAnim_d2", "DramaAnim_d3"],
        ["DramaAnim_e1", "DramaAnim_e2", "DramaAnim_e3"],
        ["DramaAnim_f1", "DramaAnim_f2", "DramaAnim_f3"],
    ];

    readonly Dictionary<string, DramaAnimClipAttr> clipAttrDic = [];
    readonly Dictionary<string, List<string>> nbEntryClipListDic = [];
    GameMode? gameMode;

    public static DramaAnimationClipMgr Inst { get; } = new();

    /// <summary>Rebuilds the tables if the battle's mode has changed.</summary>
    public void CheckGameMode()
    {
        if (gameMode == BattleContext.GameMode) return;
        gameMode = BattleContext.GameMode;
        clipAttrDic.Clear();
        nbEntryClipListDic.Clear();
        switch (gameMode)
        {
            case GameMode.NEXO_ESCORTAIRBUS:
                AddCampaignLists();
                AddClips(escortAirbus, startFadeout: 5.5f);
                break;
            case GameMode.NEXO_AirIntercept:
                AddCampaignLists();
                AddClips(airIntercept, startFadeout: 5.5f);
                break;
            default:
                AddMissionLists();
                AddClips(missions.SelectMany(clips => clips), startFadeout: 7.5f);
                break;
        }
    }

    /// <summary>The clips before a level of a mission. Both numbers are counted from 1.</summary>
    /// <exception cref="KeyNotFoundException">There is no such level, or no mission is played.</exception>
    public List<string> GetNavalBattleEntryClipNameList(int missionID, int levelID)
    {
        CheckGameMode();
        return nbEntryClipListDic[$"NB_{missionID}_{levelID}"];
    }

    /// <param name="modeIndex">1 for the interception, any other for the escort.</param>
    /// <exception cref="KeyNotFoundException">No campaign battle is played.</exception>
    public List<string> GetCampaignEntryClipNameList(int modeIndex)
    {
        CheckGameMode();
        return nbEntryClipListDic[modeIndex == 1 ? "i" : "e"];
    }

    /// <exception cref="KeyNotFoundException">The mode that the tables were last made for has no such clip.</exception>
    [PublicApi]
    public DramaAnimClipAttr GetDramaAnimClipAttr(string clipName) => clipAttrDic[clipName];

    /// <summary>The timing of a clip; null if it has none in the current mode.</summary>
    public DramaAnimClipAttr? FindDramaAnimClipAttr(string clipName)
    {
        CheckGameMode();
        return clipAttrDic.GetValueOrDefault(clipName);
    }

    void AddCampaignLists()
    {
        nbEntryClipListDic["e"] = [.. escortAirbus];
        nbEntryClipListDic["i"] = [.. airIntercept];
    }

    void AddMissionLists()
    {
        for (var mission = 1; mission <= missions.Length; mission++)
        {
            var clips = missions[mission - 1].ToList();
            for (var level = 1; level <= LevelsPerMission; level++) nbEntryClipListDic[$"NB_{mission}_{level}"] = clips;
        }
    }

    void AddClips(IEnumerable<string> names, float startFadeout)
    {
        foreach (var name in names)
            clipAttrDic[name] = new DramaAnimClipAttr(startFadein: 0, fadeinSustain: 0.5f, startFadeout, fadoutSustain: 0.5f, startDisplayMsg: 1.5f);
    }
}
