using Zarn.QX4;

namespace Zarn;

/// <summary>The coloured smoke of the player's plane.</summary>
public partial class PlayerPlaneAction
{
    readonly Dictionary<byte, object?> ColorSmokeParameters = new(5);

    /// <summary>Starts, pauses or continues the smoke of a colour.</summary>
    /// <returns>1 started, 2 paused, 3 goes on, 0 there is no smoke.</returns>
    public int DoReleaseColorSmoke(int colorId)
    {
        var smoke = GetActiveColorSmoke(colorId);
        int result;
        if (smoke.Exists())
        {
            smoke.PauseEffect(!smoke.IsPause);
            result = smoke.IsPause ? SmokePaused : SmokeResumed;
        }
        else
        {
            smoke = StartColorSmoke(colorId, CfgDataAdapter.GetColorSmokeSustain());
            if (!smoke.Exists()) return 0;
            result = SmokeStarted;
        }

        ColorSmokeParameters.Put(CloudMsgKey.HashCode, UnitManager.HashCode);
        ColorSmokeParameters.Put(CloudMsgKey.ColorSmokeId, colorId);
        ColorSmokeParameters.Put(CloudMsgKey.ClientTime, (float)Time.RealSinceStartup);
        ColorSmokeParameters.Put(CloudMsgKey.ColorSmokeReleaseResult, result);
        ColorSmokeParameters.Put(CloudMsgKey.CannonLeftTime, smoke.Remain);
        Game.CloudContainer.ReleaseColorSmoke(ColorSmokeParameters);
        return result;
    }
}
