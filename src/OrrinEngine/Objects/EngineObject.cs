namespace OrrinEngine;

/// <summary>Base of everything the engine can destroy: scene objects, their components and assets.</summary>
/// <remarks>C# keeps references to destroyed objects. Ask <c>x.Exists()</c>; comparing with null does not compile.</remarks>
public abstract class EngineObject
{
    [KeptState("Ids are unique per process.")]
    static int lastId;

    /// <summary>A unique number that increases with each object, so it orders objects by age.</summary>
    public int InstanceId { get; } = Interlocked.Increment(ref lastId);

    public virtual string Name { get; set; } = "";

    internal bool IsGone { get; private set; }

    /// <summary>True once the object's destruction has begun. It may still exist, but nothing moves it, wakes it or destroys it again.</summary>
    internal bool IsEnding { get; set; }

    /// <summary>Marks the object as destroyed for good.</summary>
    internal void MarkGone()
    {
        if (IsGone) return;
        IsGone = true;
        OnGone();
    }

    /// <summary>Frees what the garbage collector can't, such as textures, buffers and voices. Called once, on the main thread.</summary>
    protected virtual void OnGone() { }

    public static bool operator ==(EngineObject? a, EngineObject? b) => ReferenceEquals(a, b);

    public static bool operator !=(EngineObject? a, EngineObject? b) => !ReferenceEquals(a, b);

    const string AskExists = "A destroyed object is not null. Ask x.Exists().";

    [Obsolete(AskExists, error: true)]
    public static bool operator ==(EngineObject? a, Null? b) => throw new NotSupportedException();

    [Obsolete(AskExists, error: true)]
    public static bool operator !=(EngineObject? a, Null? b) => throw new NotSupportedException();

    [Obsolete(AskExists, error: true)]
    public static bool operator ==(Null? a, EngineObject? b) => throw new NotSupportedException();

    [Obsolete(AskExists, error: true)]
    public static bool operator !=(Null? a, EngineObject? b) => throw new NotSupportedException();

    public sealed override bool Equals(object? other) => ReferenceEquals(this, other);

    public sealed override int GetHashCode() => InstanceId;

    public override string ToString() => $"{Name} ({GetType().Name})";

    /// <summary>
    /// Makes comparisons with null a compile error: the literal null prefers this type to <see cref="EngineObject"/>. Use
    /// <see cref="Existence.Exists(object)"/>.
    /// </summary>
    public sealed class Null : EngineObject
    {
        Null() { }
    }
}
