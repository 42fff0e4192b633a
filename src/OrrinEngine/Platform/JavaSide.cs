namespace OrrinEngine;

/// <summary>The Java half of an Android app: see <see cref="Host.Java"/>. Java objects are opaque handles, and a failed call throws.</summary>
[NotForScripts]
public abstract class JavaSide
{
    /// <summary>The class whose static field "currentActivity" holds the app's activity.</summary>
    public const string PlayerClass = "com.orrin.player.OrrinPlayer";

    /// <summary>Sends a message from Java to the <see cref="IJavaReceiver"/> on a scene object. Any thread may send; the frame loop delivers.</summary>
    public static void Send(string objectName, string method, string message) => MainThread.Post(() =>
    {
        if (WorldObject.Find(objectName).OrNull()?.GetComponent<IJavaReceiver>() is { } receiver)
            receiver.OnJavaMessage(method, message);
        else
            Log.Warning($"The Java message {method} has no receiver named {objectName}.");
    });

    public abstract object? Call(object target, string method, params object?[] args);

    public abstract object? CallStatic(string className, string method, params object?[] args);

    public abstract object? GetStatic(string className, string field);

    public abstract object? GetField(object target, string field);

    /// <summary>Calls a constructor and returns the new object's handle.</summary>
    public abstract object Create(string className, params object?[] args);

    /// <summary>
    /// Creates an object that implements a Java interface. The callback gets the name and arguments of each call, on the Java thread that made it.
    /// </summary>
    public abstract object Listen(string interfaceName, Action<string, object?[]> onCall);
}
