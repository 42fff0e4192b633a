namespace Phones;

/// <summary>How a plugin ends a call that it answers later.</summary>
public enum Outcome
{
    Succeeds,
    Fails,

    /// <summary>The player left the channel's or the store's screen.</summary>
    IsCancelled,

    SucceedsTwice,

    /// <summary>It is done, but the answer is lost, as when the game is killed meanwhile.</summary>
    SucceedsUnheard,

    NeverEnds,
}
