namespace RoomServer;

/// <summary>A side's flag: at home, on a plane of the other side, or dropped.</summary>
sealed class Flag(Camp camp, Vector3 home)
{
    public const byte AtHome = 0;
    public const byte Carried = 1;
    public const byte Dropped = 2;

    public Vector3 Home { get; } = home;

    public byte Status { get; private set; }

    public Seat? Carrier { get; private set; }

    /// <summary>Not kept up to date while it is carried: the clients see where its carrier is.</summary>
    public Vector3 Position { get; private set; } = home;

    /// <summary>Battle time at which it was dropped, in milliseconds.</summary>
    public int DroppedAtMs { get; private set; }

    public void GoHome()
    {
        Status = AtHome;
        Carrier = null;
        Position = Home;
    }

    public void GoWith(Seat carrier) => (Status, Carrier) = (Carried, carrier);

    public void Drop(Vector3 position, int nowMs)
    {
        Status = Dropped;
        Carrier = null;
        Position = position;
        DroppedAtMs = nowMs;
    }

    public CustomValue Describe() => new PropertySet(PropertyLayout.Flag)
    {
        ["Camp"] = (byte)camp,
        ["Status"] = Status,
        ["Carrier"] = Carrier?.HashCode ?? 0,
        ["X"] = Position.X,
        ["Y"] = Position.Y,
        ["Z"] = Position.Z,
    }.Value;

    public CustomValue DescribeBase() => new PropertySet(PropertyLayout.FlagBase) { ["Camp"] = (byte)camp, ["X"] = Home.X, ["Y"] = Home.Y, ["Z"] = Home.Z }.Value;
}
