using System.Collections.Concurrent;
using System.Text.Json;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Servers.Realtime;

namespace Servers.Sdk;

/// <summary>The stand-in account and payment server. <see cref="WebServer.Start"/> hosts it.</summary>
public sealed class SdkServer
{
    /// <summary>Where a simulated store posts a pay result, as a real store notifies the server.</summary>
    public const string StorePath = "/store/paid";

    readonly Lock gate = new();
    readonly string? folder;
    readonly World world;
    readonly RequestReader reader;

    /// <param name="folder">Keeps the keys and the world between runs. Without one, both live in memory.</param>
    public SdkServer(string? folder = null)
    {
        this.folder = folder;
        Keys = JsonFile.Read<Keys>(folder, "keys.json") ?? Keys.Create();
        JsonFile.Write(folder, "keys.json", Keys);
        world = JsonFile.Read<World>(folder, "world.json") ?? new();
        reader = new(Keys);
        Realtime = new(this);
    }

    /// <summary>Every verb, by its path below "varnelv2_server/".</summary>
    public static IReadOnlyDictionary<string, Verb> Verbs { get; } = Verb.Below("user", [.. SignInVerbs.All, .. CodeVerbs.All, .. ProfileVerbs.All, .. FixedVerbs.All])
        .Concat(Verb.Below("iap", OrderVerbs.All)).ToDictionary();

    public Keys Keys { get; }

    /// <summary>Expires codes, coupons and orders. Request timestamps are always checked against the real clock.</summary>
    public TimeProvider Time { get; init; } = TimeProvider.System;

    /// <summary>Gets verification codes and complaints.</summary>
    public Action<string>? Log { get; init; }

    /// <summary>Lets "testlogin" sign in to any role without proof.</summary>
    public bool AllowTestLogin { get; set; }

    public Faults Faults { get; } = new();

    public RealtimeServer Realtime { get; }

    /// <summary>What a correct client would never have sent, and exceptions in the server itself. Tests expect none. Field values are never included.</summary>
    public ConcurrentQueue<string> Complaints { get; } = [];

    /// <summary>The verbs that were asked for, each with its signature, oldest first.</summary>
    public ConcurrentQueue<(string Verb, string Sign)> Requests { get; } = [];

    /// <summary>The verification codes that a real server would have sent by SMS or e-mail, oldest first.</summary>
    public ConcurrentQueue<(string To, string Code)> Outbox { get; } = [];

    /// <summary>Reads or changes the world under its lock, and saves it.</summary>
    public T With<T>(Func<World, T> use)
    {
        lock (gate)
        {
            try
            {
                return use(world);
            }
            catch (Exception error) when (error is not Refusal)
            {
                // The client may notice only that no answer comes. An exception's message can repeat a field's value.
                Complain("a request", $"the server failed with {error.GetType().Name}\n{error.StackTrace}");
                throw;
            }
            finally
            {
                JsonFile.Write(folder, "world.json", world);
            }
        }
    }

    /// <summary>Tells the server that an order was paid, as a store does by itself.</summary>
    public void ConfirmPayment(string orderNo) => With(world => OrderVerbs.Redeem(world, Keys, Keys.PayResult(orderNo), Time.GetUtcNow().ToUnixTimeSeconds()));

    internal void HostIn(WebApplication app)
    {
        app.MapGet("/", () => "QX4 stand-in account and payment server");
        app.Map("/varnelv2_server/{**path}", Serve);
        app.MapPost(StorePath, (Delegate)ServeStore);
    }

    internal object ClientSettings(string url) => new { host = url, appId = Keys.AppId, appKey = Keys.AppKey, publicKey = Keys.PublicKeyXml() };

    async Task<IResult> Serve(string path, HttpContext context)
    {
        var body = await BodyOf(context);
        if (!Verbs.TryGetValue(path, out var verb))
        {
            Complain(path, "there is no such verb");
            return Results.NotFound();
        }

        Requests.Enqueue((verb.Name, context.Request.Headers["sign"].ToString()));
        return await Faults.Apply(verb.Name, context, refusal => Answer(verb.Name, world =>
        {
            if (refusal != null) throw refusal;
            var call = new Call(this, world, reader.Read(verb, context.Request, body), context.Request.Headers);
            world.RemoveDeletedAccounts(call.Now);
            return verb.Answer(call);
        }));
    }

    async Task<IResult> ServeStore(HttpContext context)
    {
        var body = await BodyOf(context);
        return Answer(StorePath, world => OrderVerbs.Redeem(world, Keys, body, Time.GetUtcNow().ToUnixTimeSeconds()).Count);
    }

    /// <summary>Runs a request under the world's lock, and writes its result or its refusal as the client's payment calls read it.</summary>
    internal IResult Answer(string name, Func<World, object?> run)
    {
        try
        {
            // The reply is serialised under the lock, because it may refer to lists of the world.
            return With(world => run(world) switch
            {
                IResult raw => raw,
                null => Json(new { code = 0, msg = "OK" }),
                var data => Json(new { code = 0, msg = "OK", data }),
            });
        }
        catch (Refusal refusal)
        {
            if (refusal.Complaint != null) Complain(name, refusal.Complaint);
            return Json(new { code = (int)refusal.Code, msg = refusal.Message });
        }
    }

    internal void Complain(string name, string complaint)
    {
        Complaints.Enqueue($"{name}: {complaint}");
        Log?.Invoke($"Refused {name}: {complaint}");
        Pumping.Report($"The server refused {name}: {complaint}");
    }

    static IResult Json(object reply) => Results.Text(JsonSerializer.Serialize(reply, JsonSerializerOptions.Web), "application/json");

    internal static async Task<string> BodyOf(HttpContext context)
    {
        using var text = new StreamReader(context.Request.Body);
        return await text.ReadToEndAsync();
    }
}
