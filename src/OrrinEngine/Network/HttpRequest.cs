using System.Net;
using System.Security.Cryptography.X509Certificates;
using System.Text;

namespace OrrinEngine;

/// <summary>
/// One request over HTTP. Prepare it, sign its <see cref="Body"/> if need be, send it once, and dispose it. Await
/// <see cref="Send"/> or ask <see cref="IsDone"/> each frame; failures are in <see cref="Result"/>, not exceptions.
/// </summary>
public sealed class HttpRequest(string url, string method = "GET") : IDisposable
{
    /// <summary>A reply that is larger after decompression ends as a <see cref="HttpResult.DataError"/>. Larger downloads use <see cref="SaveTo"/>.</summary>
    public const int MaxReplyBytes = 16 << 20;

    readonly CancellationTokenSource ending = new();
    readonly List<KeyValuePair<string, string>> headers = [];
    HttpTransfer? transfer;
    HttpAnswer answer = HttpAnswer.None;

    public string Url { get; set; } = url;

    public string Method { get; set; } = method;

    /// <summary>The exact bytes that will be sent; none without a body.</summary>
    public byte[] Body { get; private set; } = [];

    public IReadOnlyList<KeyValuePair<string, string>> Headers => headers;

    /// <summary>For the whole request, body included; 0 waits for ever.</summary>
    public int TimeoutSeconds { get; set; }

    /// <summary>
    /// Streams the answer into this file instead of <see cref="Data"/>. What the file holds already is not asked for again
    /// where the server can continue.
    /// </summary>
    [NotForScripts]
    public string? SaveTo { get; set; }

    /// <summary>
    /// A further test of the server's certificate, such as its fingerprint. It can refuse what the system trusts, but never admit what the system refuses.
    /// </summary>
    [NotForScripts]
    public Predicate<X509Certificate>? CertificateHandler { get; set; }

    public bool IsDone => Result != HttpResult.InProgress;

    public HttpResult Result => answer.Result;

    /// <summary>What went wrong, in words; empty after a success.</summary>
    public string Error => answer.Error;

    /// <summary>0 when no answer came.</summary>
    public int Status => answer.Status;

    /// <summary>The answer's body, also of a failed status.</summary>
    public byte[] Data => answer.Data;

    public string Text => Encoding.UTF8.GetString(answer.Data).TrimStart('\uFEFF');

    public IReadOnlyDictionary<string, string> AnswerHeaders => answer.Headers;

    /// <summary>Bytes of the answer so far, with those of a continued file.</summary>
    public long ReceivedBytes => transfer?.Received ?? 0;

    /// <summary>Size of this answer's body, which is the rest of a continued file; 0 while unknown.</summary>
    public long AnswerBytes => transfer?.AnswerLength ?? 0;

    /// <summary>From 0 to 1; 0 while the size is unknown.</summary>
    public float Progress => Result == HttpResult.Success ? 1 : transfer is { Total: > 0 } known ? (float)known.Received / known.Total : 0;

    /// <summary>Replaces an earlier value of the same name. Names ignore case.</summary>
    public void SetHeader(string name, string value)
    {
        if (name.AsSpan().ContainsAny('\r', '\n', ':') || value.AsSpan().ContainsAny('\r', '\n', '\0'))
            throw new ArgumentException($"The header {name} holds characters that would begin another one.");

        var index = headers.FindIndex(header => header.Key.Equals(name, StringComparison.OrdinalIgnoreCase));
        if (index < 0)
            headers.Add(new(name, value));
        else
            headers[index] = new(name, value);
    }

    public void SetBody(byte[] body, string contentType)
    {
        Body = body;
        SetHeader("Content-Type", contentType);
    }

    public void SetJson(string text) => SetBody(Encoding.UTF8.GetBytes(text), "application/json;charset=utf-8");

    /// <summary>Encodes form fields in their order; null is sent as an empty value.</summary>
    public void SetForm(IEnumerable<KeyValuePair<string, string?>> fields) => SetForm(EncodeForm(fields));

    /// <summary>Sends fields that <see cref="EncodeForm"/> has encoded.</summary>
    public void SetForm(string encoded) => SetBody(Encoding.UTF8.GetBytes(encoded), "application/x-www-form-urlencoded");

    public static string EncodeForm(IEnumerable<KeyValuePair<string, string?>> fields) =>
        string.Join('&', fields.Select(static field => $"{WebUtility.UrlEncode(field.Key)}={WebUtility.UrlEncode(field.Value)}"));

    /// <summary>Sends and waits for the end. The members change on the calling thread, just before the wait is over.</summary>
    /// <exception cref="OperationCanceledException">It was cancelled or disposed.</exception>
    public async Task Send(CancellationToken cancellation = default)
    {
        if (transfer is not null) throw new InvalidOperationException("A request is sent once.");
        transfer = new HttpTransfer(this);
        using var both = CancellationTokenSource.CreateLinkedTokenSource(cancellation, ending.Token);
        try
        {
            answer = await Task.Run(() => transfer.Run(both.Token), both.Token);
        }
        catch (OperationCanceledException)
        {
            answer = new HttpAnswer(HttpResult.ConnectionError, "The request was cancelled.");
            throw;
        }
    }

    /// <summary>Ends it if it still runs.</summary>
    public void Dispose() => ending.Cancel();
}
