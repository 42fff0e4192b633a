namespace Zarn;

/// <summary>Reports conversions to the Ocean Engine, which measures where players come from. Does nothing outside Android; failures are only logged.</summary>
public static class OceanEnginePlugin
{
    const string JavaClass = "com.zarnapps.oceanengine.OceanEngine";

    public static void Init(string appId, string channel) => Call(nameof(Init), appId, channel);

    public static void Register(string userId, string channel) => Call(nameof(Register), userId, channel);

    public static void Login(string userId, string channel) => Call(nameof(Login), userId, channel);

    public static void Purchase(string productName, string productId, string payChannel, int price) => Call(nameof(Purchase), productName, productId, payChannel, price);

    public static void Logout() => Call(nameof(Logout));

    /// <summary>Calls a method by name; null outside Android.</summary>
    public static string? Call(string method) => (string?)Call(method, []);

    static object? Call(string method, params object?[] args)
    {
        if (!Host.IsAndroid || Host.Java is not { } java) return null;
        try
        {
            return java.CallStatic(JavaClass, method, args);
        }
        catch (Exception error)
        {
            Log.Exception(error);
            return null;
        }
    }
}
