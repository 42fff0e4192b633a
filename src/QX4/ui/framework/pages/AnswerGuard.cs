namespace Zarn;

/// <summary>
/// For a page that appears by itself during a flight, whose keys and clicks press its buttons too. Whoever is still firing then hasn't chosen anything.
/// </summary>
public sealed class AnswerGuard
{
    // The page takes a click or key once the player has not touched the flight's keys for a moment, and one of those keys (Space launches missiles) later still.
    const float CalmSeconds = 0.6f;
    const float CalmSecondsForFlightKeys = 1.2f;

    /// <summary>Whoever still presses them after this time means the page.</summary>
    const float SecondsToInsist = 4;

    readonly float start = Time.UnscaledNow; // a page that never calls "Watch" can be answered, too
    float calm; // since a key of the flight was down
    float longestCalm;

    /// <summary>True if the press that arrives now is meant for the page.</summary>
    public bool LetsThrough =>
        Time.UnscaledNow - start >= SecondsToInsist
        || longestCalm >= (PilotKeys.IsAnyDown ? CalmSecondsForFlightKeys : CalmSeconds); // at a click the mouse button is up again

    /// <summary>Call it in each frame in which the page is there.</summary>
    /// <param name="passed">Unscaled seconds since the last frame.</param>
    public void Watch(float passed)
    {
        calm = PilotKeys.IsAnyDown ? 0 : calm + passed;
        longestCalm = Math.Max(longestCalm, calm);
    }
}
