using UIBinding;

namespace Zarn;

/// <summary>The marker of a fixed place, such as the airport in the escort mode.</summary>
[ExecutionOrder(StepOrder.Hud)]
public class LeaderboardTargetRect : VistaMonoContext
{
    readonly Property<string> _privateIconProperty = new("");
    readonly Property<string> _privateNameProperty = new("");

    TargetRectMgr? mgr;
    Vector3 targetPosition;

    /// <summary>The name of the icon's sprite.</summary>
    public string Icon { get => _privateIconProperty.GetValue()!; set => _privateIconProperty.SetValue(value); }

    /// <summary>The marker's text, not the name of the scene object.</summary>
    public new string Name { get => _privateNameProperty.GetValue()!; set => _privateNameProperty.SetValue(value); }

    public void Init(TargetRectMgr mgr, Vector3 pos, string icon, string alias)
    {
        this.mgr = mgr;
        targetPosition = pos;
        Icon = icon;
        Name = alias;
    }

    protected override void OnLateUpdate() => mgr.OrNull()?.Place(Transform, targetPosition);
}
