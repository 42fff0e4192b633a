namespace Restless;

/// <summary>What a game's process is told about its player.</summary>
/// <param name="Name">Also the device's.</param>
/// <param name="Settings">The file that leads to the servers; null for a player who has none.</param>
/// <param name="Leads">Founds the group that the partner joins.</param>
/// <param name="Room">Where friends meet without accounts, as with the program's option --room; null for all others.</param>
sealed record Seat(string Name, int Seed, string? Settings, bool Leads, string? Room)
{
    public bool IsOnline => Settings != null && Room == null;
}
