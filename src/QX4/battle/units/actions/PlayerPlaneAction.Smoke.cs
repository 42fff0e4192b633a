using Zarn.QX4;

namespace Zarn;

/// <summary>The coloured smoke of the player's plane.</summary>
public partial class PlayerPlaneAction
{
    readonly Dictionary<byte, object?> colorSmokeParameters = new(5);

    /// <summary>Starts, pauses or continues the smoke of a colour.</summary>
    /// <returns>1 if the smoke has started, 2 if it pauses, 3 if it continues, 0 if the plane has none.</returns>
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

        colorSmokeParameters.Put(CloudMsgKey.HashCode, UnitManager.HashCode);
        colorSmokeParameters.Put(CloudMsgKey.ColorSmokeId, colorId);
        colorSmokeParameters.Put(CloudMsgKey.ClientTime, (float)Time.RealSinceStartup);
        colorSmokeParameters.Put(CloudMsgKey.ColorSmokeReleaseResult, result);
        colorSmokeParameters.Put(CloudMsgKey.CannonLeftTime, smoke.Remain);
        Game.CloudContainer.ReleaseColorSmoke(colorSmokeParameters);
        return result;
    }
}
