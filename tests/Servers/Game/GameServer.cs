using System.Text.Json;
using System.Text.Json.Nodes;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Servers.Sdk;

namespace Servers.Game;

/// <summary>The stand-in game server. It shares the world, keys, faults and complaints of the account server.</summary>
public sealed class GameServer(SdkServer accounts)
{
    /// <summary>The client tells a game server's address by the word "index".</summary>
    public const string Path = "/index";

    /// <summary>Where clients post paid orders. Also the name under which faults know the delivery.</summary>
    public const string DeliveryPath = Path + "/deliver";

    readonly CallReader reader = new(accounts.Keys);

    public static IReadOnlyDictionary<string, Method> Methods { get; } =
        ((Method[])[.. PlayerMethods.All, .. PurchaseMethods.All, .. MailMethods.All, .. TeamMethods.All, .. ResultMethods.All, .. WeaponMethods.All]).ToDictionary(method => method.Name);

    /// <summary>The methods of all modules, as the client's test window for developers reads them.</summary>
    internal static object DescribeMethods() =>
        from method in Methods.Values
        let names = method.Name.Split(':')
        where names.Length == 2
        group new
        {
            methodName = names[1],
            methodComment = method.Parameters,
            parameters = method.Parameters.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(parameter => new { name = parameter.Split(':')[0] }),
        } by names[0] into module
        select new { file = module.Key, methods = module };

    internal void HostIn(WebApplication app)
    {
        app.MapPost(Path, (Delegate)Serve);
        app.MapPost(DeliveryPath, (Delegate)ServeDelivery);
    }

    async Task<IResult> Serve(HttpContext context)
    {
        var body = await SdkServer.BodyOf(context);
        Method method;
        JsonElement arguments;
        try
        {
            (method, arguments) = CallReader.ReadBody(body);
        }
        catch (Refusal refusal)
        {
            return Refuse(context, "JSON-RPC", refusal);
        }

        return await accounts.Faults.Apply(method.Name, context, refusal =>
        {
            try
            {
                if (refusal != null) throw refusal;
                return accounts.With(world => Reply(context, 0, "", Run(context, world, method, arguments)));
            }
            catch (Refusal reason)
            {
                return Refuse(context, method.Name, reason);
            }
        });
    }

    async Task<IResult> ServeDelivery(HttpContext context)
    {
        var body = await SdkServer.BodyOf(context);
        return await accounts.Faults.Apply(DeliveryPath, context, refusal => accounts.Answer(DeliveryPath, world =>
        {
            if (refusal != null) throw refusal;
            PurchaseMethods.Deliver(accounts, world, body);
            return null;
        }));
    }

    object? Run(HttpContext context, World world, Method method, JsonElement arguments)
    {
        var headers = context.Request.Headers;
        var now = accounts.Time.GetUtcNow().ToUnixTimeSeconds();
        var player = world.PlayerOf(reader.ReadRole(headers, now), now);
        return method.Answer(new(world, accounts.Keys, accounts.Realtime, player, now, headers["Version"]!, headers["DeviceId"]!, $"http://{context.Request.Host}{DeliveryPath}", CallReader.ReadArguments(method, arguments)));
    }

    IResult Refuse(HttpContext context, string name, Refusal refusal)
    {
        if (refusal.Complaint != null) accounts.Complain(name, refusal.Complaint);
        return Reply(context, (int)refusal.Code, refusal.Message);
    }

    static IResult Reply(HttpContext context, int code, string message, object? members = null)
    {
        context.Response.Headers["JsonRPC-Code"] = $"{code}";
        var reply = new JsonObject { ["code"] = code, ["errorMsg"] = message };
        foreach (var (name, value) in JsonSerializer.SerializeToNode(members)?.AsObject() ?? []) reply[name] = value?.DeepClone();
        return Results.Text(reply.ToJsonString(), "application/json");
    }
}
