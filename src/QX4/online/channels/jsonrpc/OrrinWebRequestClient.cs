using System.Security.Cryptography.X509Certificates;

namespace Zarn;

/// <summary>A single request to the game server. Its timeout uses scaled time, so it doesn't pass during a pause.</summary>
public sealed class OrrinWebRequestClient(string url, string method) : IDisposable
{
    /// <summary>Timeout in seconds.</summary>
    public const int Timeout = 30;

    readonly HttpRequest request = new(url, method);

    /// <summary>Adds a check of the server's certificate. It can only reject certificates, never accept invalid ones.</summary>
    [PublicApi]
    public void SetCertificateHandler(Predicate<X509Certificate> handler) => request.CertificateHandler = handler;

    /// <summary>Sends the request and returns the reply's body.</summary>
    /// <exception cref="HttpFailureException">The request did not succeed.</exception>
    /// <exception cref="OperationCanceledException">The time ran out.</exception>
    public async Task<byte[]> Request(byte[] body, string contentType, Dictionary<string, string>? headers)
    {
        request.SetBody(body, contentType);
        foreach (var (name, value) in headers ?? []) request.SetHeader(name, value);

        using var limit = new CancellationTokenSource();
        Frames.CancelAfter(limit, Timeout);
        await request.SendOrThrow(limit.Token);
        return request.Data;
    }

    [PublicApi]
    public IReadOnlyDictionary<string, string> GetResponseHeaders() => request.AnswerHeaders;

    public string? GetResponseHeader(string name) => request.AnswerHeaders.GetValueOrDefault(name);

    public void Dispose() => request.Dispose();
}
