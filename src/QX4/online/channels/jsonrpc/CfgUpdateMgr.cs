namespace Zarn;

/// <summary>The version of the config tables, which is sent to servers and other players.</summary>
public static class CfgUpdateMgr
{
    public static int BasicCfgVersionCode => 1;
}
