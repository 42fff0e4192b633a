namespace Zarn.Varnel;

/// <summary>A Java object of which there is one: it is looked up at the first use, and a failure is logged once. Off Android there is none.</summary>
sealed class JavaPlugin(string className)
{
    JavaSide? searched;
    object? instance;

    public bool Exists => Find() != null;

    public object? Call(string method, params object?[] args) => Find() is { } target ? searched!.Call(target, method, args) : null;

    object? Find()
    {
        if (!Host.IsAndroid || Host.Java is not { } java) return null;
        if (searched == java) return instance;
        (searched, instance) = (java, null);
        try
        {
            instance = java.CallStatic(className, "getInstance");
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }

        return instance;
    }
}
