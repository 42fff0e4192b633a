namespace Zarn;

static class HttpRequestExtensions
{
    /// <summary>Sends a request and throws if it fails. Since it may carry a token, unencrypted http is allowed only to this machine.</summary>
    /// <exception cref="HttpFailureException">The request did not succeed. A refused address counts as a connection error.</exception>
    public static async Task SendOrThrow(this HttpRequest request, CancellationToken cancellation = default)
    {
        if (Uri.TryCreate(request.Url, UriKind.Absolute, out var url) && url.Scheme != Uri.UriSchemeHttps && !url.IsLoopback)
            throw new HttpFailureException(HttpResult.ConnectionError, $"{url.Host} can only be reached over https.");

        await request.Send(cancellation);
        if (request.Result != HttpResult.Success)
            throw new HttpFailureException(request.Result, request.Error, request.Text, request.Status, request.AnswerHeaders);
    }
}
