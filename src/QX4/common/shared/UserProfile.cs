using Zarn;

/// <summary>The signed-in player, as last reported by the scripts.</summary>
public class UserProfile : Singleton<UserProfile>
{
    public int id => ProfileProxyCache.UserProfile_id;

    public string? UserAlias => ProfileProxyCache.UserProfile_UserAlias;

    /// <summary>The player tag that is shown instead of the id.</summary>
    public string PlayerTag => TagUtils.Encode(id, 9);

    public int Level => ProfileProxyCache.UserProfile_Level;

    public int Gold => ProfileProxyCache.UserProfile_Gold;

    public int Diamond => ProfileProxyCache.UserProfile_Diamond;

    public long CreateAtTimestamp => ProfileProxyCache.UserProfile_CreateAtTimestamp;

    /// <summary>Runs a Lua script when it is set. Only scripts use it.</summary>
    public string LuaDebug { set => LunoEnvManager.Inst.Env.Run(value); }
}
