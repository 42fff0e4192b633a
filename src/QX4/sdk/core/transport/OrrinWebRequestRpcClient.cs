using System.Globalization;

namespace Zarn.Varnel;

/// <summary>The HTTP transport to one endpoint. Failures are thrown as exceptions.</summary>
[NotForScripts]
public class OrrinWebRequestRpcClient(string baseUrl) : IRpcClient
{
    const int DefaultTimeoutMilliseconds = 10_000;

    /// <summary>Called with each request before it is sent. It may add headers.</summary>
    public Action<HttpRequest>? OnRequest;

    public Uri BaseUrl { get; set; } = new(baseUrl, UriKind.Absolute);

    public async Task<T?> InvokeAsync<T>(string invokeKey, Type type, IInvokeOption? invokeOption, WebApiRequest webApiRequest)
    {
        using var request = new HttpRequest(new Uri(BaseUrl, invokeKey).AbsoluteUri, webApiRequest.Method.ToString().ToUpperInvariant());
        request.TimeoutSeconds = (invokeOption?.Timeout ?? DefaultTimeoutMilliseconds) / 1000;
        Prepare(request, webApiRequest);
        OnRequest?.Invoke(request);
        await request.SendOrThrow();

        if (!TryDeserialize(request.Text, typeof(T), out var reply) || (reply == null && default(T) != null))
            throw new Exception($"无法转换为{typeof(T).Name}类型。");
        return (T?)reply;
    }

    static void Prepare(HttpRequest request, WebApiRequest call)
    {
        foreach (var (name, value) in call.Headers ?? []) request.SetHeader(name, value ?? "");
        if (call.Querys is { Length: > 0 } query)
        {
            request.Url += "?" + string.Join('&', query.Select(pair => $"{pair.Key}={Uri.EscapeDataString(pair.Value ?? "")}"));
            Log.Logger.Debug("Final Url:{Url}", request.Url);
        }

        if (call.Forms is { Length: > 0 } form) request.SetForm(form);
        if (call.Body != null) request.SetJson(Json.From(call.Body));
        if (call.ContentType != null) request.SetHeader("Content-Type", call.ContentType);
    }

    static bool TryDeserialize(string source, Type targetType, out object? target)
    {
        if (targetType.IsPrimitive || targetType == typeof(string)) return TryParseToType(source, targetType, out target);
        try
        {
            target = Json.To(source, targetType);
            return true;
        }
        catch (Exception)
        {
            // The mapper's message is dropped, because it can quote a token of the reply.
            target = null;
            return false;
        }
    }

    /// <exception cref="FormatException">The text is no value of the type.</exception>
    static bool TryParseToType(string value, Type destinationType, out object? returnValue)
    {
        var isConvertible = destinationType.IsAssignableTo(typeof(IConvertible));
        returnValue = isConvertible && value.Length > 0 ? Convert.ChangeType(value, destinationType, CultureInfo.CurrentCulture) : null;
        return isConvertible;
    }
}
