using Nexo;

namespace Zarn;

/// <summary>What is left of an injury or of a skill's window. Start and duration are milliseconds of the battle's logic time.</summary>
static class StatusTime
{
    /// <summary>The remaining share of a duration, from 1 to 0.</summary>
    public static float ShareLeft(int startTime, int duration) => duration > 0 ? Mathx.Clamp01(MillisecondsLeft(startTime, duration) / duration) : 0;

    /// <summary>The remaining seconds, rounded up.</summary>
    public static int SecondsLeft(int startTime, int duration) => (int)MathF.Ceiling(MillisecondsLeft(startTime, duration) / 1000);

    static float MillisecondsLeft(long startTime, int duration) => startTime + duration - (BattlefieldMgr.Exist ? BattlefieldMgr.Inst.LogicGameTime : 0);
}
