namespace Zarn;

/// <summary>How far the realtime server is with a match group.</summary>
public enum GroupState
{
    Waiting = 0,
    WaitingForTeammate = 1,
    WaitingForOpponent = 2,
    MatchDone = 3,
}
