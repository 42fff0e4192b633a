using Zarn.Realtime;

namespace Zarn;

/// <summary>Keeps the scripts' data on the ownership of territories up to date. Only the scripts interpret it.</summary>
public class TerritoryDataMgr : MonoSingleton<TerritoryDataMgr>
{
    public static void UpdateTerritoryData(string? json)
    {
        var env = LunoEnvManager.Inst.Env;
        env.Run("require('core.ProfileMgr')");
        env.Set("ProfileMgr.TerritoryProfile.CSData", json);
    }

    /// <summary>Subscribes to updates, and requests all data if the scripts' copy is outdated.</summary>
    public void Subs()
    {
        var known = ProfileProxyCache.SN; // a profile that comes before the reply may have a higher number
        Ask("SubsTerritoryData", reply =>
        {
            if (this.Exists() && RealtimeMgr.GetSN(new(reply)) > known) GetTerritoryData(); // the player may have signed out meanwhile
        });
    }

    public void GetTerritoryData() => Ask("GetTerritoryData", reply => UpdateTerritoryData(reply.RawData));

    protected override void Construct()
    {
        RealtimeMgr.OnCommandReceived += ProcessCmdInMainThread;
        RealtimeMgr.OnDisconnectedEvent += OnDisconnected;
    }

    protected override void Release()
    {
        RealtimeMgr.OnCommandReceived -= ProcessCmdInMainThread;
        RealtimeMgr.OnDisconnectedEvent -= OnDisconnected;
    }

    static bool IsNew(Dictionary<string, object?> message) => RealtimeMgr.GetSN(message) > ProfileProxyCache.SN;

    static void Ask(string command, Action<CommandResult> onSuccess) =>
        RealtimeMgr.Inst.Realtime.RunCommandAsync(command, new() { ["host"] = ProfileProxyCache.UserProfile_HostNameMd5 }).OnCommandSuccess(onSuccess);

    /// <summary>
    /// A push whose number is not above the profile's may be old, but a reply with the profile may also have overtaken it. That doesn't bring the
    /// territories, so the client asks for them.
    /// </summary>
    void ProcessCmdInMainThread(Dictionary<string, object?> push, string text)
    {
        if (!"UpdateTerritoryData".Equals(push.GetValueOrDefault("cmd") as string, StringComparison.OrdinalIgnoreCase)) return;
        if (IsNew(push)) UpdateTerritoryData(text);
        else if (RealtimeMgr.GetSN(push) >= 0) GetTerritoryData();
    }

    /// <summary>Does nothing. Scripts can replace it.</summary>
    void OnDisconnected() { }
}
