namespace Restless;

/// <summary>Notices what is true for too long.</summary>
/// <typeparam name="T">Stands for what may be true.</typeparam>
sealed class Persistence<T> where T : notnull
{
    readonly Dictionary<T, double> since = [];

    /// <summary>True once, when the subject has been true for so long. It has to be false before it counts again.</summary>
    /// <param name="now">In seconds, like <paramref name="seconds"/>.</param>
    public bool Exceeds(double seconds, T subject, bool isTrue, double now)
    {
        if (!isTrue)
        {
            since.Remove(subject);
            return false;
        }

        since.TryAdd(subject, now);
        if (now - since[subject] < seconds) return false;
        since[subject] = double.PositiveInfinity;
        return true;
    }
}
