namespace UIMark;

/// <summary>A red dot as its handlers see it.</summary>
public interface IMark
{
    ConstMark Id { get; }

    /// <summary>The name of its id, under which the store records it.</summary>
    string MainKey { get; }

    /// <summary>Tells apart several marks of one id, such as one for each plane.</summary>
    string SubKey { get; }

    bool IsActive { get; }

    /// <summary>Shows it for true, a positive int or a text, and hides it for anything else. Returns whether it shows.</summary>
    bool ActiveTip<T>(T val, MarkStatus status = MarkStatus.Default);

    void DeActiveTip();
}
