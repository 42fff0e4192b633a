/*
 * Carries out one HTTP exchange for an HttpRequest and turns its outcome into an HttpAnswer. Run
 * sets the time limit and translates exceptions; Exchange sends the message and decides from the
 * status whether the body goes to memory through ReadAll or to a file through Save. Both end in
 * Copy, which updates the counters that the request's progress properties read meanwhile.
 * InvalidDataException is the internal signal for a reply that can't be used or stored, and it
 * becomes a DataError.
 */
using System.Net;
using System.Net.Http.Headers;
using System.Net.Security;
using System.Security.Cryptography.X509Certificates;
using System.Text;

namespace OrrinEngine;

/// <summary>Sends one request and receives its answer, away from the main thread.</summary>
sealed class HttpTransfer(HttpRequest request)
{
    const int BufferSize = 65536;

    /// <summary>
    /// Shared by requests without a certificate handler, so that their connections can be reused.
    /// </summary>
    static readonly HttpClient client = Client(DecompressionMethods.All);

    /// <summary>The client for files. It asks for no compression, because a compressed reply could not be resumed in its middle.</summary>
    static readonly HttpClient fileClient = Client(DecompressionMethods.None);

    public long Received { get; private set; }

    /// <summary>The length of this response's body; 0 while it is unknown.</summary>
    public long AnswerLength { get; private set; }

    /// <summary>Total size of the file in bytes; 0 while unknown.</summary>
    public long Total { get; private set; }

    public async Task<HttpAnswer> Run(CancellationToken cancellation)
    {
        // The time limit has its own source, linked to the caller's token. If an operation is
        // cancelled while the caller's token is not, the time has run out and an answer is
        // returned; a cancellation by the caller passes through as an exception.
        using var time = CancellationTokenSource.CreateLinkedTokenSource(cancellation);
        if (request.TimeoutSeconds > 0) time.CancelAfter(TimeSpan.FromSeconds(request.TimeoutSeconds));
        try
        {
            return await Exchange(time.Token);
        }
        catch (OperationCanceledException) when (!cancellation.IsCancellationRequested)
        {
            return new(HttpResult.ConnectionError, $"No complete answer within {request.TimeoutSeconds} s");
        }
        catch (InvalidDataException error)
        {
            return new(HttpResult.DataError, error.Message);
        }
        catch (Exception error) when (error is HttpRequestException or IOException or UriFormatException or NotSupportedException or InvalidOperationException)
        {
            return new(HttpResult.ConnectionError, error.InnerException?.Message ?? error.Message);
        }
    }

    /// <summary>
    /// The handler is asked only after the system's own check has found no errors. Cookies are off
    /// because a shared client would carry them from one request to another. The client's own
    /// timeout is disabled, since Run limits the time including the body. Limiting the connection
    /// lifetime lets long-lived clients notice DNS changes.
    /// </summary>
    static HttpClient Client(DecompressionMethods unpacking, Predicate<X509Certificate>? certificateHandler = null) => new(new SocketsHttpHandler
    {
        SslOptions = certificateHandler == null ? new() : new()
        {
            RemoteCertificateValidationCallback = (_, certificate, _, errors) => errors == SslPolicyErrors.None && certificateHandler(certificate!),
        },
        AutomaticDecompression = unpacking,
        PooledConnectionLifetime = TimeSpan.FromMinutes(5),
        RequestHeaderEncodingSelector = static (_, _) => Encoding.UTF8,
        UseCookies = false,
    })
    { Timeout = Timeout.InfiniteTimeSpan };

    async Task<HttpAnswer> Exchange(CancellationToken cancellation)
    {
        var kept = request.SaveTo is { } path && File.Exists(path) ? new FileInfo(path).Length : 0;
        using var message = Message(kept);
        var shared = request.SaveTo is null ? client : fileClient;
        // A shared connection may have been opened without this request's test.
        using var own = request.CertificateHandler is { } handler ? Client(request.SaveTo is null ? DecompressionMethods.All : DecompressionMethods.None, handler) : null;
        // Returns once the headers are in, so that Copy can count, limit and store the body as it
        // arrives instead of having it buffered first.
        using var reply = await (own ?? shared).SendAsync(message, HttpCompletionOption.ResponseHeadersRead, cancellation);
        var range = reply.Content.Headers.ContentRange;
        if (kept > 0 && reply.StatusCode == HttpStatusCode.RequestedRangeNotSatisfiable)
        {
            // Status 416 for a kept file of 5000 bytes with a total length of 5000 means nothing
            // is left to fetch. With another length the file is deleted and this request ends as a
            // StatusError; the next one then asks for the whole file.
            if (range?.Length == kept) return Answer(reply, HttpResult.Success, []); // it was complete already
            File.Delete(request.SaveTo!);
        }

        // The body of an error goes to memory even when SaveTo is set, so an error page never ends
        // up in the download.
        if ((int)reply.StatusCode >= 400)
            return Answer(reply, HttpResult.StatusError, await ReadAll(reply, cancellation));
        if (request.SaveTo is null)
            return Answer(reply, HttpResult.Success, await ReadAll(reply, cancellation));

        // With 1000 bytes kept, a 206 continues at 1000, while a 200 brings the whole file and
        // starts again at 0. A 206 whose range is missing or begins elsewhere is refused, because
        // appending it would corrupt the file.
        var isRest = reply.StatusCode == HttpStatusCode.PartialContent;
        if (isRest && range?.From != kept) throw new InvalidDataException("The server sent another part of the file than it was asked for.");
        await Save(reply, isRest ? kept : 0, cancellation);
        return Answer(reply, HttpResult.Success, []);
    }

    HttpRequestMessage Message(long kept)
    {
        var message = new HttpRequestMessage(new HttpMethod(request.Method), new Uri(request.Url, UriKind.Absolute));
        if (request.Body.Length > 0) message.Content = new ByteArrayContent(request.Body);
        // Content headers such as Content-Type are refused by the message's own collection and go
        // to the content instead; without a body they are dropped.
        foreach (var (name, value) in request.Headers)
            if (!message.Headers.TryAddWithoutValidation(name, value))
                message.Content?.Headers.TryAddWithoutValidation(name, value);

        if (kept > 0) message.Headers.Range = new RangeHeaderValue(kept, null);
        return message;
    }

    async Task<byte[]> ReadAll(HttpResponseMessage reply, CancellationToken cancellation)
    {
        var all = new MemoryStream();
        await Copy(reply, all, 0, HttpRequest.MaxReplyBytes, cancellation);
        return all.ToArray();
    }

    /// <summary>
    /// A broken transfer leaves the part written so far, whose length is where the next request
    /// resumes.
    /// </summary>
    async Task Save(HttpResponseMessage reply, long from, CancellationToken cancellation)
    {
        using var file = OpenFile(request.SaveTo!, from);
        await Copy(reply, file, from, long.MaxValue, cancellation);
    }

    static FileStream OpenFile(string path, long from)
    {
        try
        {
            SafeFile.CreateFolder(Path.GetDirectoryName(Path.GetFullPath(path))!);
            var file = new FileStream(path, FileMode.OpenOrCreate, FileAccess.Write, FileShare.Read, bufferSize: 0);
            // Starting at 0 empties an existing file, so no old bytes remain behind a shorter new
            // one.
            file.SetLength(from);
            file.Position = from;
            return file;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            throw new InvalidDataException(error.Message, error);
        }
    }

    async Task Copy(HttpResponseMessage reply, Stream target, long from, long limit, CancellationToken cancellation)
    {
        Received = from;
        // The length is missing for chunked or decompressed replies; Total then stays 0 and
        // progress unknown. With 1000 bytes kept and 4000 to come, Total is 5000.
        AnswerLength = reply.Content.Headers.ContentLength ?? 0;
        Total = AnswerLength > 0 ? from + AnswerLength : 0;
        using var source = await reply.Content.ReadAsStreamAsync(cancellation);
        var buffer = new byte[BufferSize];
        for (int count; (count = await source.ReadAsync(buffer, cancellation)) > 0; Received += count)
        {
            // Checked before storing, on decompressed bytes; a reply of exactly the limit still
            // passes.
            if (Received + count > limit) throw new InvalidDataException($"The reply is larger than {limit >> 20} MB.");
            Store(target, buffer.AsSpan(0, count));
        }
    }

    /// <summary>
    /// Turns a failed write into a DataError. Left as an IOException, it would be reported as a
    /// ConnectionError, like a failed read from the network.
    /// </summary>
    static void Store(Stream target, ReadOnlySpan<byte> part)
    {
        try
        {
            target.Write(part);
        }
        catch (IOException error)
        {
            throw new InvalidDataException(error.Message, error);
        }
    }

    static HttpAnswer Answer(HttpResponseMessage reply, HttpResult result, byte[] data)
    {
        // The reason phrase can be empty, as in HTTP/2; trimming then leaves "HTTP/1.1 404"
        // without a trailing space.
        var error = result == HttpResult.StatusError ? $"HTTP/1.1 {(int)reply.StatusCode} {reply.ReasonPhrase}".TrimEnd() : "";
        return new(result, error, (int)reply.StatusCode)
        {
            Data = data,
            Headers = reply.Headers.Concat(reply.Content.Headers)
                .ToDictionary(static header => header.Key, static header => string.Join(", ", header.Value), StringComparer.OrdinalIgnoreCase),
        };
    }
}
