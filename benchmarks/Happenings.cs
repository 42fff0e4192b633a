namespace Benchmarks;

/// <summary>What may allocate in a battle. A frame without any of it is a steady one.</summary>
[Flags]
enum Happenings { None = 0, Shot = 1, Launch = 2, Flare = 4, Hit = 8, Kill = 16, Spawn = 32, RoomEvent = 64, FirstUse = 128 }
