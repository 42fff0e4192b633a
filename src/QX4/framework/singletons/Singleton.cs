namespace Zarn;

/// <summary>
/// Base of singletons without a scene object. The instance is created on first access, which is thread-safe, and lives until the program ends.
/// </summary>
public abstract class Singleton<T> where T : Singleton<T>, new()
{
    static readonly Lock _lock = new();
    static volatile T? _instance;

    static Singleton() => Engine.AddResetHook(Reset);

    public static T Inst
    {
        get
        {
            if (_instance is { } ready) return ready;
            lock (_lock) return _instance ??= new T();
        }
    }

    public static bool Exist => _instance != null;

    [ResetState]
    static void Reset() => _instance = null;
}
