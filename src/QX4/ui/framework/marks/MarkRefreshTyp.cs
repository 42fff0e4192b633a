namespace UIMark;

/// <summary>The events that update a mark.</summary>
[Flags]
public enum MarkRefreshTyp
{
    UpdatePerSec = 1,
    UserProfileUpdate = 2,

    /// <summary>Not used: no message belongs to it.</summary>
    GameDataUpdate = 4,
    SysMailUpdate = 8,
    TeamMailUpdate = 16,
    BattleReportUpdate = 32,
}
