using System.Globalization;
using System.Text;
using Microsoft.AspNetCore.Http;

namespace Servers.Sdk;

/// <summary>A request whose signature and fields have been checked. It is used only under the world's lock.</summary>
public sealed class Call(SdkServer server, World world, Dictionary<string, string> fields, IHeaderDictionary headers)
{
    public SdkServer Server => server;

    public World World => world;

    public Keys Keys => server.Keys;

    /// <summary>Unix time in seconds.</summary>
    public long Now { get; } = server.Time.GetUtcNow().ToUnixTimeSeconds();

    public string DeviceName => Encoding.UTF8.GetString(Convert.FromBase64String(Header("deviceName")));

    /// <summary>The account that the request's session token belongs to. An unknown token refuses the request.</summary>
    public Account Account => world.Accounts.Find(account => account.Sessions.Exists(IsCallers)) ?? throw new Refusal(ErrorCode.TokenInvalid);

    public Session Session => Account.Sessions.Single(IsCallers);

    public string this[string field] => fields[field];

    public int Number(string field) => int.Parse(fields[field], CultureInfo.InvariantCulture);

    public string Header(string name) => headers[name].ToString();

    bool IsCallers(Session session) => session.TokenHash == Secrets.HashToken(fields.GetValueOrDefault("sessionToken") ?? fields["session"]);
}
