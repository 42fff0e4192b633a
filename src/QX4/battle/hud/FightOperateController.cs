namespace Zarn;

/// <summary>The battle's buttons, which work on the local player's plane.</summary>
public partial class FightOperateController : MonoSingletonAC<FightOperateController>
{
    public PlayerPlaneAction? PlayerPlaneAction { get; private set; }

    public void SetPlayer(WorldObject player) => PlayerPlaneAction = player.GetComponent<PlayerPlaneAction>();

    protected override void Construct() { }

    protected override void Release() { }
}
