/*
 * Sends real HTTP requests to a web server started for each test and checks what HttpRequest
 * reports. In these tests Send does not throw for a failed exchange: the outcome is read from
 * Result, Status and Error once it has been awaited. Disposing a request while it is sending is
 * the exception, as it cancels the awaited task. Several tests set SaveTo, which writes the reply
 * to a file and lets a later request to the same path continue it.
 */
using System.Net;
using System.Net.Security;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using System.Text;
using Servers;

namespace OrrinEngine.Tests;

public sealed class HttpRequestTests : IAsyncLifetime
{
    WebServer server = null!;

    public async Task InitializeAsync()
    {
        Engine.Reset();
        SynchronizationContext.SetSynchronizationContext(null); // nobody steps the loop here
        server = await WebServer.Start();
    }

    public async Task DisposeAsync() => await server.DisposeAsync();

    /// <summary>
    /// Body has to be complete before Send, so that a signature can be computed from it. The form
    /// encodes to 30 bytes, a null value becoming an empty one. The header is set twice in
    /// different case, and the echo must show the later value, 30.
    /// </summary>
    [Fact]
    public async Task TheBodyIsReadyToBeSignedBeforeItIsSent()
    {
        using var request = new HttpRequest($"{server.Url}/echo?x=1", "POST");
        request.SetForm([new("name", "ann & bob é"), new("empty", null)]);
        Assert.Equal("name=ann+%26+bob+%C3%A9&empty=", Encoding.UTF8.GetString(request.Body));
        request.SetHeader("Sign", "old");
        request.SetHeader("sign", $"{request.Body.Length}");

        await request.Send();

        Assert.Equal((HttpResult.Success, 200, "7"), (request.Result, request.Status, request.AnswerHeaders["echo-code"]));
        Assert.StartsWith("POST ?x=1\n", request.Text);
        Assert.Contains("Content-Type: application/x-www-form-urlencoded\n", request.Text);
        Assert.Contains("sign: 30\n", request.Text);
        Assert.EndsWith("\nname=ann+%26+bob+%C3%A9&empty=", request.Text);
    }

    /// <summary>
    /// 17,000,000 bytes exceed 16 MB whether that is counted as 16,000,000 or 16,777,216. The
    /// refusal is a DataError, which sets it apart from a failed connection.
    /// </summary>
    [Theory]
    [InlineData("/file/17000000")]
    [InlineData("/gzip/17")]
    public async Task AnOversizedReplyIsRefused(string path)
    {
        using var request = new HttpRequest(server.Url + path);
        await request.Send();
        Assert.Equal((HttpResult.DataError, "The reply is larger than 16 MB."), (request.Result, request.Error));
    }

    /// <summary>
    /// A status error keeps its status and the text of its page. A timeout or a broken transfer
    /// reports status 0 instead. Every string contains the empty one, so for the last case it is
    /// the NotEmpty check that demands a message.
    /// </summary>
    [Theory]
    [InlineData("/status/404", HttpResult.StatusError, 404, "HTTP/1.1 404")]
    [InlineData("/status/500", HttpResult.StatusError, 500, "HTTP/1.1 500")]
    [InlineData("/slow/10", HttpResult.ConnectionError, 0, "within 1 s")]
    [InlineData("/broken/100000", HttpResult.ConnectionError, 0, "")]
    public async Task FailuresAreToldApart(string path, HttpResult result, int status, string error)
    {
        using var request = new HttpRequest(server.Url + path) { TimeoutSeconds = 1 };
        await request.Send();

        Assert.Equal((result, status), (request.Result, request.Status));
        Assert.Contains(error, request.Error);
        Assert.NotEmpty(request.Error);
        if (status > 0) Assert.Equal($"This is {status}.", request.Text);
    }

    /// <summary>
    /// An address that cannot be parsed or has another scheme does not throw from the constructor
    /// or from Send; it ends as a ConnectionError like a refused port.
    /// </summary>
    [Theory]
    [InlineData("http://127.0.0.1:1/")]
    [InlineData("no address")]
    [InlineData("ftp://127.0.0.1/")]
    public async Task WhatCannotBeReachedIsAConnectionError(string url)
    {
        using var request = new HttpRequest(url);
        await request.Send();
        Assert.Equal(HttpResult.ConnectionError, request.Result);
    }

    /// <summary>
    /// The broken reply leaves part of the file behind. The second request to the same path is
    /// answered with 206, Partial Content, and ReceivedBytes counts the kept part too, so it
    /// reaches 200,000 and Progress reaches 1.
    /// </summary>
    [Fact]
    public async Task ABrokenDownloadGoesOnWhereItStopped()
    {
        var path = LocalFiles.PathOf("cache/file");
        using var broken = new HttpRequest($"{server.Url}/broken/200000") { SaveTo = path };
        await broken.Send();
        var kept = new FileInfo(path).Length;
        Assert.InRange(kept, 1, 100_000);

        using var rest = new HttpRequest($"{server.Url}/file/200000") { SaveTo = path };
        await rest.Send();
        Assert.Equal((206, 200_000L, 1f), (rest.Status, rest.ReceivedBytes, rest.Progress));
        Assert.Equal(WebServer.Bytes(200_000), File.ReadAllBytes(path));

        // With the file already whole, one more request must succeed without appending anything to
        // it.
        using var again = new HttpRequest($"{server.Url}/file/200000") { SaveTo = path };
        await again.Send();
        Assert.Equal(HttpResult.Success, again.Result);
        Assert.Equal(200_000, new FileInfo(path).Length);
    }

    /// <summary>
    /// Text already in the file has to survive a failed request, since it may be the first part of
    /// a download that can go on later.
    /// </summary>
    [Fact]
    public async Task AnErrorPageNeverEndsUpInTheFile()
    {
        LocalFiles.WriteText("file", "half");
        using var request = new HttpRequest($"{server.Url}/status/503") { SaveTo = LocalFiles.PathOf("file") };
        await request.Send();
        Assert.Equal((HttpResult.StatusError, "half"), (request.Result, LocalFiles.ReadText("file")));
    }

    [Fact]
    public async Task AFileThatCannotBeWrittenIsADataError()
    {
        // A directory at the target path makes it impossible to open a file there.
        Directory.CreateDirectory(LocalFiles.PathOf("taken"));
        using var request = new HttpRequest($"{server.Url}/file/10") { SaveTo = LocalFiles.PathOf("taken") };
        await request.Send();
        Assert.Equal(HttpResult.DataError, request.Result);
    }

    [Fact]
    public async Task DisposingEndsIt()
    {
        // There is no using here because Dispose is what is tested. The slow route keeps the
        // request pending until then, and the task ends by cancellation while IsDone still becomes
        // true.
        var request = new HttpRequest($"{server.Url}/slow/10");
        var sending = request.Send();
        request.Dispose();
        await Assert.ThrowsAnyAsync<OperationCanceledException>(() => sending);
        Assert.True(request.IsDone);
    }

    /// <summary>
    /// A line break in the value would end this header and begin another one, so SetHeader throws
    /// before anything is sent.
    /// </summary>
    [Fact]
    public void AHeaderCannotSmuggleInAnother() =>
        Assert.Throws<ArgumentException>(() => new HttpRequest("http://a").SetHeader("Name", "x\r\nHost: evil"));

    /// <summary>
    /// The certificate is self-signed, so the normal validation rejects it, and a handler that
    /// returns true must not overrule that. Port 0 lets the system choose a free port, which
    /// LocalEndpoint then supplies for the address.
    /// </summary>
    [Fact]
    public async Task ACertificateHandlerCannotAdmitAnUntrustedServer()
    {
        using var key = RSA.Create();
        using var certificate = new CertificateRequest("CN=127.0.0.1", key, HashAlgorithmName.SHA256, RSASignaturePadding.Pkcs1).CreateSelfSigned(DateTimeOffset.UtcNow.AddDays(-1), DateTimeOffset.UtcNow.AddDays(1));
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        var serving = Serve(listener, certificate);
        using var request = new HttpRequest($"https://{listener.LocalEndpoint}/") { CertificateHandler = _ => true };
        await request.Send();
        Assert.Equal((HttpResult.ConnectionError, 0), (request.Result, request.Status));
        // Serve is awaited only now so that its own failure is observed. If the handshake gets
        // through on its side, the read finds no byte and throws EndOfStreamException, which is an
        // IOException too.
        await Assert.ThrowsAnyAsync<IOException>(() => serving);

        static async Task Serve(TcpListener listener, X509Certificate certificate)
        {
            using var client = await listener.AcceptTcpClientAsync();
            using var stream = new SslStream(client.GetStream());
            await stream.AuthenticateAsServerAsync(certificate);
            await stream.ReadExactlyAsync(new byte[1]);
        }
    }
}
