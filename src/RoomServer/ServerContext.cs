namespace RoomServer;

/// <summary>What all rooms of one server share.</summary>
sealed class ServerContext(ServerSettings settings)
{
    public ServerSettings Settings { get; } = settings;

    public MessageWriter Writer { get; } = new();

    public DropLog Dropped { get; } = new(settings.Log);

    public double RealMs => Settings.RealClock();

    public double BattleMs => Settings.BattleClock();

    public int BattlesStarted { get; set; }
}
