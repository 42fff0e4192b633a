namespace Zarn;

/// <summary>A scene manager that comes into being when it is first asked for.</summary>
public abstract class MonoSingletonAC<T> : SceneSingleton<T> where T : MonoSingletonAC<T>
{
    public static T Inst
    {
        get
        {
            if (Exist) return Registered!;
            FindOrCreateInstance();
            InstConstruct();
            return Registered!;
        }
    }
}
