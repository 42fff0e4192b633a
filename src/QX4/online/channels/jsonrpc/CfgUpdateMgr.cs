namespace Zarn;

/// <summary>The version of the config tables, which servers and other players are told.</summary>
public static class CfgUpdateMgr
{
    public static int BasicCfgVersionCode => 1;
}
