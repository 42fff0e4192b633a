namespace Restless;

/// <summary>Compares what the players of a group see.</summary>
sealed class Friends(Findings findings)
{
    const double FreshMs = 3000; // a game that loads stalls for longer, and hears of nothing meanwhile

    readonly Dictionary<string, Sight> sights = []; // by the player's name
    readonly Dictionary<(string Player, string Room), int> planes = []; // of those who have not left the room
    readonly Persistence<(SharedQuestion, string, string)> answers = new();

    public void Take(Seat seat, Note note)
    {
        if (note.Kind != Note.Sight) return;
        lock (sights)
        {
            var (before, now) = (sights.GetValueOrDefault(seat.Name), Sight.Read(note.Text));
            sights[seat.Name] = now;
            FindLostPlane(seat, now);
            foreach (var (friend, sight) in sights)
            {
                if (friend == seat.Name) continue;
                var isFresh = now.Time - sight.Time < FreshMs && now.Time - before?.Time < FreshMs;
                foreach (var question in SharedQuestion.All)
                    if (answers.Exceeds(question.Seconds, (question, seat.Name, friend), isFresh && question.IsTrue(now, sight), now.Time / 1000))
                        findings.Take(seat, new(Note.Finding, question.Finding, $"{now}\n{friend} {sight}"));
            }
        }
    }

    /// <summary>Whoever was killed, or has lost the connection, comes back to the plane that was his.</summary>
    void FindLostPlane(Seat seat, Sight now)
    {
        foreach (var room in now.LeftRooms) planes.Remove((seat.Name, room));
        if (now.Plane == 0 || now.LeftRooms.Contains(now.Room) || planes.TryAdd((seat.Name, now.Room), now.Plane) || planes[(seat.Name, now.Room)] == now.Plane) return;
        findings.Take(seat, new(Note.Finding, "a player has come back to another plane", $"{planes[(seat.Name, now.Room)]} was his.\n{now}"));
        planes[(seat.Name, now.Room)] = now.Plane;
    }
}
