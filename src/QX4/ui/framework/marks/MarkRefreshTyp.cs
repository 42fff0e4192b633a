namespace UIMark;

/// <summary>The events on which a mark refreshes itself.</summary>
[Flags]
public enum MarkRefreshTyp
{
    UpdatePerSec = 1,
    UserProfileUpdate = 2,

    /// <summary>No message is bound to it.</summary>
    GameDataUpdate = 4,
    SysMailUpdate = 8,
    TeamMailUpdate = 16,
    BattleReportUpdate = 32,
}
