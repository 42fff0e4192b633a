namespace Zarn.Varnel;

/// <summary>Sends calls to one endpoint of the SDK server.</summary>
public interface IRpcClient
{
    /// <summary>Sends a call and returns the reply as a <typeparamref name="T"/>; null for an empty reply.</summary>
    /// <param name="invokeKey">The path below the endpoint.</param>
    /// <param name="type">The type of <typeparamref name="T"/>.</param>
    /// <exception cref="HttpFailureException">The request did not succeed.</exception>
    Task<T?> InvokeAsync<T>(string invokeKey, Type type, IInvokeOption? invokeOption, WebApiRequest webApiRequest);
}
