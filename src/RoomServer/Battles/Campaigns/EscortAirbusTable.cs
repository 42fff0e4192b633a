using System.Text.Json;

namespace RoomServer;

/// <summary>The escort's places and times; its file explains them. Times are seconds.</summary>
sealed record EscortAirbusTable
{
    const int EnemiesOfADelay = 6;

    public required AirbusWay Airbus { get; init; }
    public required CustomValue[] Player { get; init; }
    public required CustomValue[] WingPlane { get; init; }
    public required EnemyTable Enemies { get; init; }
    public required CustomValue[][] EnemyPath { get; init; }
    public required DroneTable Drone { get; init; }
    public required CustomValue[] ReliefPath { get; init; }
    public required int ReliefDelayExtra { get; init; }

    /// <summary>Seconds until a destroyed tank comes back.</summary>
    public float TankReviveTime => Enemies.Delay["tr"].GetSingle();

    /// <summary>
    /// The enemies of a round, each with the seconds until it comes. Of a round's delays the fifth is for tanks, the sixth for missile vehicles,
    /// and each of the others for six enemies of the list.
    /// </summary>
    public IEnumerable<(EscortEnemy Enemy, float Seconds)> EnemiesOf(int round)
    {
        var delays = Enemies.Delay[$"{round}"];
        foreach (var (place, enemy) in Enemies.Birth[round].Index())
        {
            var index = enemy.Kind switch { EscortEnemy.Tank => 4, EscortEnemy.MissileVehicle => 5, _ => place / EnemiesOfADelay };
            yield return (enemy, delays[Math.Min(index, delays.GetArrayLength() - 1)].GetSingle());
        }
    }

    /// <summary>The number by which the clients find the path that begins at a ground unit's place; 0 for none, so that it stands still.</summary>
    public int FlagOfPath(CustomValue start)
    {
        var path = Array.FindIndex(EnemyPath, way => way[0].Payload.AsSpan().SequenceEqual(start.Payload));
        return path < 0 ? 0 : path < 4 ? path + 5 : path - 3;
    }

    public sealed record AirbusWay(CustomValue[] Path, int FlyTime, int CircleTime, int LandingTime)
    {
        /// <summary>Moves a place as far as the airliner flies in so many seconds of its way to the circle; back for negative ones.</summary>
        public CustomValue Shift(CustomValue place, float seconds)
        {
            var (start, end) = (PropertySet.CopyOf(PropertyLayout.Coord, Path[0]), PropertySet.CopyOf(PropertyLayout.Coord, Path[1]));
            var moved = PropertySet.CopyOf(PropertyLayout.Coord, place);
            foreach (var axis in (string[])["X", "Y", "Z"]) moved[axis] += (end[axis] - start[axis]) * seconds / FlyTime;
            return moved.Value;
        }
    }

    public sealed record DroneTable(int Delay, CustomValue[] Birth);

    /// <param name="Delay">By round, and "tr" for the tanks' return.</param>
    /// <param name="Birth">By round.</param>
    public sealed record EnemyTable(Dictionary<string, JsonElement> Delay, Dictionary<int, EscortEnemy[]> Birth);
}
