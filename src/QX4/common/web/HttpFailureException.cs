namespace Zarn;

/// <summary>Thrown when a request fails. The message is the error, followed by the reply's text on the next line, if any.</summary>
public class HttpFailureException(HttpResult result, string error, string text = "", int responseCode = 0, IReadOnlyDictionary<string, string>? responseHeaders = null)
    : Exception(string.IsNullOrWhiteSpace(text) ? error : $"{error}\n{text}")
{
    public HttpResult Result { get; } = result;

    public string Error { get; } = error;

    public string Text { get; } = text;

    /// <summary>The HTTP status; 0 if no reply came.</summary>
    public int ResponseCode { get; } = responseCode;

    public IReadOnlyDictionary<string, string>? ResponseHeaders { get; } = responseHeaders;
}
