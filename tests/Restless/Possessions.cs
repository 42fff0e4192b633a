using Zarn;

namespace Restless;

/// <summary>What the game server keeps for the player: gold, diamonds, and the weapons that are paid for in them.</summary>
static class Possessions
{
    const string FindWeapons = """
        local profile, isServers, weapons = ProfileMgr.WeaponProfile, require('profile.Purse').isServers, {}
        for _, kind in ipairs { CS.Zarn.WeaponType.Cannon, CS.Zarn.WeaponType.Missile } do
            for _, id in ipairs(profile:Offered(kind)) do
                if isServers(profile:PriceOf(id).CostType) then weapons[#weapons + 1] = id end
            end
        end

        """;

    const string Describe = """
        local parts = { UserProfile.Gold, UserProfile.Diamond }
        for _, id in ipairs(weapons) do
            if profile:Owns(id) then parts[#parts + 1] = id end
        end
        return table.concat(parts, ' ')
        """;

    /// <summary>Like the weapon page, it asks again when the answer does not come.</summary>
    const string Buy = """
        local function buy(id)
            coroutine.yield(profile:UnlockOnServer(id))
            if not profile:Owns(id) then CS.Zarn.AsyncJsonRPC.Request('UpdateUserProfile') end
        end
        for _, id in ipairs(weapons) do
            if not profile:Owns(id) and profile:CanPay(id) then CS.Zarn.MailHandler.Inst:StartRoutine(function() buy(id) end) end
        end
        """;

    /// <summary>As the pages show them: the amounts, then the weapons' ids.</summary>
    public static string Shown => (string)LunoEnvManager.Inst.Env.Run(FindWeapons + Describe)[0]!;

    /// <summary>Claims all rewards, and buys what the player can pay for. The answers come whenever they come.</summary>
    public static void Increase()
    {
        if (!MailHandler.Exist) return;
        MailHandler.Inst.SyncMail();
        SysMailHandler.Inst.ReceiveAll();
        LunoEnvManager.Inst.Env.Run(FindWeapons + Buy);
    }
}
