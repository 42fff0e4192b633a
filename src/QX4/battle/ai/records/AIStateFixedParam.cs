namespace Zarn;

/// <summary>A state's speed mode and its range of durations in seconds, for scripts. The brain reads them from the table itself.</summary>
[PublicApi]
public record AIStateFixedParam(AIPlaneSpeedStatus speedStatus, float minDuration, float maxDuration)
{
    public override string ToString() => $"[AIStateFixedParam: speedStatus={speedStatus}, minDuration={minDuration}, maxDuration={maxDuration}]";
}
