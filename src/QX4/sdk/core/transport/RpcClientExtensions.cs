namespace Zarn.Varnel;

/// <summary>Sends requests in the form that <see cref="UserServer"/> and <see cref="IapServer"/> use for almost all of them.</summary>
static class RpcClientExtensions
{
    /// <summary>Posts a form with the app id as header. The transport adds the headers for the device and the signature.</summary>
    public static Task<T?> Post<T>(this IRpcClient? client, string invokeKey, string? appId, IInvokeOption? invokeOption, params (string Name, string? Value)[] form) =>
        client.Post<T>(invokeKey, [new("appId", appId)], invokeOption, form);

    /// <exception cref="RpcException">There is no client.</exception>
    public static async Task<T?> Post<T>(
        this IRpcClient? client, string invokeKey, KeyValuePair<string, string?>[]? headers, IInvokeOption? invokeOption, params (string Name, string? Value)[] form)
    {
        if (client == null) throw new RpcException("IRpcClient为空，请先初始化或者进行赋值");
        var request = new WebApiRequest
        {
            Method = HttpMethodType.Post,
            Headers = headers,
            Forms = form.Length == 0 ? null : Array.ConvertAll(form, field => KeyValuePair.Create(field.Name, field.Value)),
        };
        return await client.InvokeAsync<T>(invokeKey, typeof(T), invokeOption, request);
    }
}
