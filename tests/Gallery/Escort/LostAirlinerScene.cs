/*
 * Joins the airliner where its description puts it, takes it through rounds 3 and 4 in that order,
 * and only then reports it dead with zero hit points.
 */
using QX4.Tests;
using Zarn;

namespace Gallery.Escort;

public sealed class LostAirlinerScene() : EscortScene("The airliner is lost on the runway", new Vector3(5240, 45, 1900), heading: 40, pitch: 6)
{
    public override float SecondsToPicture => 9;

    public override void Build()
    {
        base.Build();
        var airliner = (NpcAirbusHierarchyKeeper)Join(EscortUnits.DescribeAirliner());
        airliner.AirbusControl!.OnEnterNextRound(3);
        airliner.AirbusControl.OnEnterNextRound(4);
        Hurt(airliner, hp: 0);
    }
}
