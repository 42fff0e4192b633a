namespace Zarn;

/// <summary>The marker of a warship, which represents its batteries at a distance.</summary>
[ExecutionOrder(StepOrder.Hud)]
public class ShipTargetRect : SceneBehaviour
{
    Warship? _warship;
    bool _visible;

    /// <summary>Sets the warship. The marker stays hidden until the warship shows it.</summary>
    public void InitTarget(Warship warship) => (_warship, _visible, Transform.LocalScale) = (warship, false, Vector3.One);

    public void SetVisiable(bool visible) => _visible = visible;

    /// <returns>Whether the warship is alive.</returns>
    public bool UpdateTargetRect()
    {
        var isAlive = _warship.Exists() && _warship.IsAlive;
        TargetRectMgr.Inst!.Place(Transform, isAlive && _visible && Arrow.IsInView(_warship!.Transform.Position) ? _warship!.Transform.Position : null);
        return isAlive;
    }

    protected override void OnLateUpdate() => UpdateTargetRect();
}
