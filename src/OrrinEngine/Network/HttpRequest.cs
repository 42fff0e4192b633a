using System.Net;
using System.Security.Cryptography.X509Certificates;
using System.Text;

namespace OrrinEngine;

/// <summary>
/// A single HTTP request. Prepare it, sign its <see cref="Body"/> if necessary, send it once, and dispose it. Await <see cref="Send"/> or check
/// <see cref="IsDone"/> each frame. Failures are reported in <see cref="Result"/>, not as exceptions.
/// </summary>
public sealed class HttpRequest(string url, string method = "GET") : IDisposable
{
    /// <summary>
    /// Largest reply after decompression. A larger one ends as a <see cref="HttpResult.DataError"/>; use <see cref="SaveTo"/> for larger downloads.
    /// </summary>
    public const int MaxReplyBytes = 16 << 20;

    readonly CancellationTokenSource ending = new();
    readonly List<KeyValuePair<string, string>> headers = [];
    HttpTransfer? transfer;
    HttpAnswer answer = HttpAnswer.None;

    public string Url { get; set; } = url;

    public string Method { get; set; } = method;

    /// <summary>The request's body, exactly as it will be sent.</summary>
    public byte[] Body { get; private set; } = [];

    public IReadOnlyList<KeyValuePair<string, string>> Headers => headers;

    /// <summary>Timeout for the whole request, body included; 0 for none.</summary>
    public int TimeoutSeconds { get; set; }

    /// <summary>
    /// Path of a file that receives the reply instead of <see cref="Data"/>. If the file exists and the server supports it, the download is resumed.
    /// </summary>
    [NotForScripts]
    public string? SaveTo { get; set; }

    /// <summary>
    /// An additional check of the server's certificate, such as its fingerprint. It can only reject certificates, never accept one that the system
    /// rejects.
    /// </summary>
    [NotForScripts]
    public Predicate<X509Certificate>? CertificateHandler { get; set; }

    public bool IsDone => Result != HttpResult.InProgress;

    public HttpResult Result => answer.Result;

    /// <summary>Error message; empty after a success.</summary>
    public string Error => answer.Error;

    /// <summary>The HTTP status; 0 if no reply came.</summary>
    public int Status => answer.Status;

    /// <summary>The reply's body, also for error statuses.</summary>
    public byte[] Data => answer.Data;

    public string Text => Encoding.UTF8.GetString(answer.Data).TrimStart('\uFEFF');

    public IReadOnlyDictionary<string, string> AnswerHeaders => answer.Headers;

    /// <summary>Bytes received so far, including the existing part of a resumed file.</summary>
    public long ReceivedBytes => transfer?.Received ?? 0;

    /// <summary>Size of this reply's body, which for a resumed file is only the rest; 0 while unknown.</summary>
    public long AnswerBytes => transfer?.AnswerLength ?? 0;

    /// <summary>Progress from 0 to 1; 0 while the size is unknown.</summary>
    public float Progress => Result == HttpResult.Success ? 1 : transfer is { Total: > 0 } known ? (float)known.Received / known.Total : 0;

    /// <summary>Sets a header and replaces an earlier value. Names are case-insensitive.</summary>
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

    /// <summary>Sets URL-encoded form fields as the body, in their order. Null is sent as an empty value.</summary>
    public void SetForm(IEnumerable<KeyValuePair<string, string?>> fields) => SetForm(EncodeForm(fields));

    /// <summary>Sets fields as the body that <see cref="EncodeForm"/> has already encoded.</summary>
    public void SetForm(string encoded) => SetBody(Encoding.UTF8.GetBytes(encoded), "application/x-www-form-urlencoded");

    public static string EncodeForm(IEnumerable<KeyValuePair<string, string?>> fields) =>
        string.Join('&', fields.Select(static field => $"{WebUtility.UrlEncode(field.Key)}={WebUtility.UrlEncode(field.Value)}"));

    /// <summary>Sends the request and waits for its end. Results are set on the calling thread just before the task completes.</summary>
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

    /// <summary>Cancels the request if it is still running.</summary>
    public void Dispose() => ending.Cancel();
}
