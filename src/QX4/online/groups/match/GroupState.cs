namespace Zarn;

/// <summary>The state of a match group on the realtime server.</summary>
public enum GroupState
{
    Waiting = 0,
    WaitingForTeammate = 1,
    WaitingForOpponent = 2,
    MatchDone = 3,
}
