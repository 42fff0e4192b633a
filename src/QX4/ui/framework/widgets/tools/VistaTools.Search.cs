using System.Reflection;

public static partial class VistaTools
{
    const string EnginePrefix = "OrrinEngine.";

    public static Vector2 screenSize => Screen.Size;

    /// <summary>A random integer in a range, both ends included.</summary>
    public static int RandomRange(int min, int max) => min == max ? min : Rng.Range(min, max + 1);

    /// <summary>The object's path from the root.</summary>
    public static string GetHierarchy(WorldObject? obj) => obj.Exists() ? UIBinding.Utils.GetDisplayHierarchy(obj.Transform) : "";

    /// <summary>The name of an object's class, without a leading "UI" or the engine's namespace.</summary>
    public static string GetTypeName(EngineObject? obj) => obj.Exists() ? ShortName(obj.GetType()) : "Null";

    public static string GetTypeName<T>() => ShortName(typeof(T));

    public static T[] FindActive<T>() where T : Component => [.. WorldObject.FindComponents<T>()];

    /// <summary>The nearest component on an object or its ancestors.</summary>
    public static T? FindInParents<T>(WorldObject? go) where T : Component =>
        go.Exists() ? go.GetComponentInParent<T>(includeInactive: true) : null;

    /// <inheritdoc cref="FindInParents{T}(WorldObject?)"/>
    public static T? FindInParents<T>(Transform? trans) where T : Component => trans.Exists() ? FindInParents<T>(trans.WorldObject) : null;

    /// <summary>Calls a method without arguments by name on all components of a type.</summary>
    public static void Execute<T>(WorldObject go, string funcName) where T : Component
    {
        var components = new List<T>();
        go.GetComponents(components);
        foreach (var component in components)
            component.GetType().GetMethod(funcName, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, [])?.Invoke(component, null);
    }

    /// <summary>Calls a method without arguments by name on all components of a type, on an object and all its descendants.</summary>
    public static void ExecuteAll<T>(WorldObject root, string funcName) where T : Component
    {
        Execute<T>(root, funcName);
        for (var i = 0; i < root.Transform.ChildCount; i++) ExecuteAll<T>(root.Transform.Child(i).WorldObject, funcName);
    }

    static string ShortName(Type type)
    {
        var name = type.FullName ?? type.Name;
        if (name.StartsWith("UI", StringComparison.Ordinal)) return name[2..];
        return name.StartsWith(EnginePrefix, StringComparison.Ordinal) ? name[EnginePrefix.Length..] : name;
    }
}
