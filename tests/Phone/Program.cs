using Phones;
using Servers;
using Servers.Sdk;
using Zarn;

// The game as on a phone, with servers of its own. Each native login, payment and advertisement asks in a dialog how it ends.
// The argument is the channel that it was installed from: official or huawei.
var channel = args.FirstOrDefault() switch
{
    null or "official" => Channel.Official,
    "huawei" => Channel.Huawei,
    _ => null,
};
if (channel == null)
{
    Console.Error.WriteLine("Usage: Phone [official|huawei]");
    return 2;
}

var folder = Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData), "QX4-Phone", channel.Id);
var accounts = new SdkServer(Path.Combine(folder, "server")) { Log = Console.WriteLine };
await using var server = await WebServer.Start(sdk: accounts);
Use("dataFolder", Path.Combine(folder, "game"));
Use("server.state", server.Url + StateService.Path);
Use("server.stateKey", server.State.Key);
Use("sdk.host", server.Url);
Use("sdk.appId", accounts.Keys.AppId);
Use("sdk.appKey", accounts.Keys.AppKey);
Use("sdk.publicKey", accounts.Keys.PublicKeyXml());
return Window.Run("QX4 on a phone", 1280, 720, () =>
{
    Host.Dialog = AlertDialog.Ask;
    new SimulatedPhone(accounts, channel) { Decide = Ask }.PlugIn();
    Scenes.Load("scene_Level0");
});

static async Task<Outcome> Ask(string plugin, string method) => method is "login" or "pay" or "showVideoAd"
    && !await Host.Ask(new DialogRequest(plugin, $"Shall \"{method}\" succeed?", "Yes", "No")) ? Outcome.IsCancelled : Outcome.Succeeds;

static void Use(string setting, string value) => Environment.SetEnvironmentVariable($"QX4_{setting.Replace('.', '_').ToUpperInvariant()}", value);
