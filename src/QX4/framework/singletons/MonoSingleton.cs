namespace Zarn;

/// <summary>A manager that is placed in a scene or made by its owner.</summary>
public abstract class MonoSingleton<T> : SceneSingleton<T> where T : MonoSingleton<T>
{
    /// <summary>The manager, or none with an error in the log: never creates one. Ask <see cref="SceneSingleton{T}.Exist"/> where it may be missing.</summary>
    public static T Inst
    {
        get
        {
            if (Exist || FindInstance().Exists()) return Registered!;
            Log.Error($"No instance of {typeof(T).FullName}, if you want auto create please use InstAC (AutoCreate) or inherit MonoSingletonAC");
            return null!;
        }
    }

    /// <summary>The manager; a temporary one is made when there is none.</summary>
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
