namespace Zarn;

/// <summary>The battle's buttons, which work on the local player's plane.</summary>
public partial class FightOperateController : MonoSingletonAC<FightOperateController>
{
    FlyController? flyController;

    public PlayerPlaneAction? PlayerPlaneAction { get; private set; }

    public void SetPlayer(WorldObject player)
    {
        (PlayerPlaneAction, flyController) = (player.GetComponent<PlayerPlaneAction>(), player.GetComponent<FlyController>());
        BindSecondCamera(player);
    }

    protected override void Construct() { }

    protected override void Release() { }
}
