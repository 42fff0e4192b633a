namespace Zarn;

public static class CampHelper
{
    /// <summary>True if both camps are the same. Units without a camp have no teammates.</summary>
    public static bool IsTeammate(Camp campA, Camp campB) => campA != Camp.Null && campA == campB;

    [PublicApi]
    public static Camp GetOppositionCamp(Camp camp) => camp switch
    {
        Camp.Red => Camp.Blue,
        Camp.Blue => Camp.Red,
        _ => Camp.Null,
    };
}
