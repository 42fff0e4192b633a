using Phones;
using RoomServer;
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

var folder = Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "qx4-phone", channel.Id);
var accounts = new SdkServer(folder) { Log = Console.WriteLine };
await using var server = await WebServer.Start(sdk: accounts);
server.State.Reply = url => StateService.Describe(url, hasAssets: false);
using var rooms = new RoomHost(TestRooms.Settings, port: 0);
var client = Path.Combine(folder, "client.json");
server.WriteClientSettings(client, accounts, rooms.Port);
Settings.Load(client);
Environment.SetEnvironmentVariable("QX4_DATAFOLDER", Path.Combine(folder, "game"));
_ = server.Ended.ContinueWith(static _ => MainThread.Post(static () => Engine.Quit())); // Ctrl+C ends the server first
return Window.Run("QX4 on a phone", 1280, 720, () =>
{
    Host.Dialog = AlertDialog.Ask;
    new SimulatedPhone(accounts, channel) { Decide = Ask }.PlugIn();
    Scenes.Load("scene_Level0");
});

static async Task<Outcome> Ask(string plugin, string method)
{
    var question = method switch
    {
        "login" => "Sign in?",
        "pay" => "Pay? No money moves.",
        "showVideoAd" => "Watch the advertisement to its end?",
        _ => null,
    };
    return question == null || await Host.Ask(new DialogRequest(plugin, question, "Yes", "No")) ? Outcome.Succeeds : Outcome.IsCancelled;
}
