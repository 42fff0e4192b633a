namespace Zarn;

/// <summary>The middle of the picture, round which the arrows move. They are its children.</summary>
public class Radar : MonoSingleton<Radar>
{
    /// <summary>Where arrows are put that have nothing to point at.</summary>
    public static readonly Vector3 invisiblePosition = new(10000, 10000, 10000);

    /// <summary>The player flies, and no film is shown.</summary>
    public static bool NeedDisplayArrows() =>
        !(BattleManager.Exist && BattleManager.Inst.IsInMovie) && !EnterAnimMgr.IsAnimPlaying && BattleContext.PlayerUnitManager.OrNull()?.IsAlive == true;

    protected override void Construct() { }

    protected override void Release() { }
}
