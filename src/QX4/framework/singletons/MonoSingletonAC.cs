namespace Zarn;

/// <summary>Base of scene managers that are created on first access.</summary>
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
