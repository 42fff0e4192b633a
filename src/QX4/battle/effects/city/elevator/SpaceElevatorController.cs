/*
 * Gives each cabin an endless round of waiting, rising with its flames lit, and sinking with them
 * out. OnStart builds the sequences and OnDestroyed kills them.
 */
namespace Zarn;

/// <summary>Moves the space elevator's cabins up and down.</summary>
public class SpaceElevatorController : SceneBehaviour
{
    /// <summary>The settings of each cabin.</summary>
    [Stored] public List<SpaceElevatorTweenParams> TweenParams = [];

    public void CreateSequence()
    {
        foreach (var cabin in TweenParams)
        {
            if (!cabin.Target.Exists()) continue;
            cabin.CreateParticle();
            // The way down ends at the local height that the cabin has now, so this must run while
            // it stands at the bottom. A Speed of 50 and a RunTime of 20 put the top at local
            // height 1000.
            cabin.runSequence = Tweens.Sequence()
                .AppendInterval(cabin.StartDelay)
                .AppendCallback(cabin.PlayParticle)
                .Append(cabin.Target.TweenLocalPosition(Axis.Y, cabin.Speed * cabin.RunTime, cabin.RunTime))
                .AppendCallback(cabin.StopParticle)
                .AppendInterval(cabin.TopStayTime)
                .Append(cabin.Target.TweenLocalPosition(Axis.Y, cabin.Target.LocalPosition.Y, cabin.RunTime))
                .AppendInterval(cabin.DownStayTime);
            // The whole sequence repeats, so StartDelay is waited again in each round, after
            // DownStayTime.
            cabin.runSequence.SetLoops(-1);
        }
    }

    public void DestroyAllSequence()
    {
        // Cabins without a target never got a sequence.
        foreach (var cabin in TweenParams) cabin.runSequence?.Kill();
    }

    /// <summary>Starts the cabins. Variants of the map have none.</summary>
    protected override void OnStart()
    {
        if (BattleContext.TerrainName is TerrainName.Dubai1 or TerrainName.Dubai2) Engine.Destroy(this);
        else CreateSequence();
    }

    protected override void OnDestroyed() => DestroyAllSequence();
}
