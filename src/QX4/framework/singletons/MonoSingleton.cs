namespace Zarn;

/// <summary>Base of managers that are placed in a scene or created explicitly.</summary>
public abstract class MonoSingleton<T> : SceneSingleton<T> where T : MonoSingleton<T>
{
    /// <summary>
    /// The manager. If there is none, it is null and an error is logged. Check <see cref="SceneSingleton{T}.Exist"/> first where it may be missing.
    /// </summary>
    public static T Inst
    {
        get
        {
            if (Exist || FindInstance().Exists()) return Registered!;
            Log.Error($"No instance of {typeof(T).FullName}, if you want auto create please use InstAC (AutoCreate) or inherit MonoSingletonAC");
            return null!;
        }
    }

    /// <summary>The manager. If there is none, a temporary one is created.</summary>
    public static T InstAC
    {
        get
        {
            if (!Exist) FindOrCreateInstance();
            InstConstruct();
            return Registered!;
        }
    }
}
