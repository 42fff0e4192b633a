using System.Security.Cryptography.X509Certificates;

namespace Zarn;

/// <summary>One request to the game server. Its time-out runs on scaled time, so it stands still during a pause.</summary>
public sealed class OrrinWebRequestClient(string url, string method) : IDisposable
{
    /// <summary>Seconds.</summary>
    public const int Timeout = 30;

    readonly HttpRequest request = new(url, method);

    /// <summary>Adds a test to the usual ones of the server's certificate. It cannot admit a certificate that those refuse.</summary>
    public void SetCertificateHandler(Predicate<X509Certificate> handler) => request.CertificateHandler = handler;

    /// <summary>Sends the request and gives the reply's body.</summary>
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

    public IReadOnlyDictionary<string, string> GetResponseHeaders() => request.AnswerHeaders;

    public string? GetResponseHeader(string name) => request.AnswerHeaders.GetValueOrDefault(name);

    public void Dispose() => request.Dispose();
}
