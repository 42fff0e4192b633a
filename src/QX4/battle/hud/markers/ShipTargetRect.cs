namespace Zarn;

/// <summary>The marker of a warship, which represents its batteries at a distance.</summary>
[ExecutionOrder(StepOrder.Hud)]
public class ShipTargetRect : SceneBehaviour
{
    Warship? warship;
    bool visible;

    /// <summary>Sets the warship. The marker stays hidden until the warship shows it.</summary>
    public void InitTarget(Warship warship)
    {
        this.warship = warship;
        visible = false;
        Transform.LocalScale = Vector3.One;
    }

    public void SetVisiable(bool visible) => this.visible = visible;

    /// <returns>Whether the warship is alive.</returns>
    public bool UpdateTargetRect()
    {
        var isAlive = warship.Exists() && warship.IsAlive;
        TargetRectMgr.Inst!.Place(Transform, isAlive && visible && Arrow.IsInView(warship!.Transform.Position) ? warship!.Transform.Position : null);
        return isAlive;
    }

    protected override void OnLateUpdate() => UpdateTargetRect();
}
