namespace Zarn;

/// <summary>The skill parameters of a legacy brain. The config scripts create them.</summary>
/// <param name="searchDuration">Seconds that a search lasts.</param>
/// <param name="searchInterval">The possible pauses between two searches, in seconds. Each brain draws one of them.</param>
/// <param name="fireProb">The chance that an allowed missile launch happens.</param>
/// <param name="reactDelay">Seconds between noticing a missile and evading it.</param>
/// <param name="enterSpecialProb">The chance of evading at all.</param>
public class AIActionPara(int actionLev, float searchDuration, float[] searchInterval, float fireProb, float reactDelay, float enterSpecialProb)
{
    public int ActionLev => actionLev;

    public float SearchDuration => searchDuration;

    public float[] SearchInterval => searchInterval;

    public float FireProb => fireProb;

    public float ReactDelay => reactDelay;

    public float EnterSpecialProb => enterSpecialProb;

    public override string ToString() =>
        $"[AIActionPara: actionLev={actionLev}, searchDuration={searchDuration}, searchInterval={searchInterval}, fireProb={fireProb}, " +
        $"reactDelay={reactDelay}, enterSpecialProb={enterSpecialProb}]";
}
