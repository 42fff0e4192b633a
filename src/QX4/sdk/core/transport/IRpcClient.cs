namespace Zarn.Varnel;

/// <summary>Carries calls to one endpoint of the SDK server.</summary>
public interface IRpcClient
{
    /// <summary>Gives the reply as a <typeparamref name="T"/>, or null for an empty reply.</summary>
    /// <param name="invokeKey">The path below the endpoint.</param>
    /// <param name="type">The type of <typeparamref name="T"/>.</param>
    /// <exception cref="HttpFailureException">The request did not succeed.</exception>
    Task<T?> InvokeAsync<T>(string invokeKey, Type type, IInvokeOption? invokeOption, WebApiRequest webApiRequest);
}
