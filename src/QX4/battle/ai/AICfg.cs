namespace Zarn;

/// <summary>What an AI id tells about its unit.</summary>
public static partial class AICfg
{
    public static bool IsDrone(int aiId) => aiId is >= 25001 and <= 25004;

    public static bool IsCampaignWingmanNpcPlane(int aiId) => aiId / 1000 == 26;

    public static bool IsSpaceElevator(int aiId) => aiId is >= 1121 and <= 1124;

    public static bool IsDroneCarrierEngine(int aiId) => aiId is >= 1111 and <= 1114;
}
