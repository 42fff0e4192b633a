namespace Zarn;

/// <summary>
/// Base of singletons without a scene object. The instance is created on first access, which is thread-safe, and lives until the program ends.
/// </summary>
public abstract class Singleton<T> where T : Singleton<T>, new()
{
    static readonly Lock creation = new();
    static volatile T? instance;

    static Singleton() => Engine.AddResetHook(Reset);

    public static T Inst
    {
        get
        {
            if (instance is { } ready) return ready;
            lock (creation) return instance ??= new T();
        }
    }

    public static bool Exist => instance != null;

    [ResetState]
    static void Reset() => instance = null;
}
