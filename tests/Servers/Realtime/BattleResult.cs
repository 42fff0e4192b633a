namespace Servers.Realtime;

/// <summary>What a signed result says of its battle.</summary>
/// <param name="Room">Where it was fought; null if the room server does not say it.</param>
/// <param name="EndedAt">Unix milliseconds.</param>
/// <param name="Outcomes">Of each player who was there: 1 has won, 0 has drawn, -1 has lost. The winners come first, the best of them at the top.</param>
public sealed record BattleResult(string? Room, long EndedAt, IReadOnlyList<(int Player, int Outcome)> Outcomes)
{
    public bool Names(int player) => Outcomes.Any(entry => entry.Player == player);

    public bool IsWonBy(int player) => Outcomes.Contains((player, 1));
}
