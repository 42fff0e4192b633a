namespace Restless;

/// <summary>Compares what the players of a group see.</summary>
sealed class Friends(Findings findings)
{
    const double FreshMs = 3000; // a game that loads stalls for longer, and hears of nothing meanwhile

    readonly Dictionary<string, Sight> sights = []; // by the player's name
    readonly Persistence<(SharedQuestion, string, string)> answers = new();

    public void Take(Seat seat, Note note)
    {
        if (note.Kind != Note.Sight) return;
        lock (sights)
        {
            var (before, now) = (sights.GetValueOrDefault(seat.Name), Sight.Read(note.Text));
            sights[seat.Name] = now;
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
}
