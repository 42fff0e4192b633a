namespace OrrinEngine;

/// <summary>A component that takes messages from Java. It chooses by name, so Java cannot call any other method.</summary>
public interface IJavaReceiver
{
    void OnJavaMessage(string method, string message);
}
