namespace UIMark;

/// <summary>The interface of a red dot for its handlers.</summary>
public interface IMark
{
    ConstMark Id { get; }

    /// <summary>The name of the mark's id, by which it is stored.</summary>
    string MainKey { get; }

    /// <summary>Distinguishes marks with the same id, for example one for each plane.</summary>
    string SubKey { get; }

    bool IsActive { get; }

    /// <summary>Shows the mark for true, a positive integer or a text, and otherwise hides it. Returns true if it is shown.</summary>
    bool ActiveTip<T>(T val, MarkStatus status = MarkStatus.Default);

    void DeActiveTip();
}
