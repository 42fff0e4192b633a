namespace Restless;

/// <summary>What a game's process is told about its player.</summary>
/// <param name="Name">Also the device's.</param>
/// <param name="Settings">The file that leads to the servers; null for a player without an account.</param>
/// <param name="Leads">Founds the group that the partner joins.</param>
sealed record Seat(string Name, int Seed, string? Settings, bool Leads)
{
    public bool IsOnline => Settings != null;
}
