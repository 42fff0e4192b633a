namespace Zarn.Varnel;

/// <summary>A call could not be made, because its server client has no transport.</summary>
public class RpcException : Exception
{
    public RpcException() { }
    public RpcException(string? message) : base(message) { }
    public RpcException(string? message, Exception? innerException) : base(message, innerException) { }
}
