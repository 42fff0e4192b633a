namespace OrrinEngine;

/// <summary>A component that receives messages from Java. Only messages go through it, so Java cannot call any other method.</summary>
public interface IJavaReceiver
{
    void OnJavaMessage(string method, string message);
}
