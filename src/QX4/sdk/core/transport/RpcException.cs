namespace Zarn.Varnel;

/// <summary>Thrown when a server client has no transport.</summary>
public class RpcException : Exception
{
    public RpcException() { }
    public RpcException(string? message) : base(message) { }
    public RpcException(string? message, Exception? innerException) : base(message, innerException) { }
}
