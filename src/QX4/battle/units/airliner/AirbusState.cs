using Zarn.SM;

namespace Zarn;

/// <summary>Base of the airliner's states. It is also used as the last state, in which it doesn't move.</summary>
public class AirbusState : StateNode
{
    protected AirbusControl Airbus;

    protected static EscortAirbusCfgData Route => CfgDataCollection.GetEscortAirbusCfgData();

    public override void OnEnter(object? param) => Airbus = (AirbusControl)machine.Owner!;

    /// <summary>Called instead of <see cref="StateNode.OnUpdate"/> while another client controls the airliner.</summary>
    public virtual void OnFollow() { }

    /// <summary>Shows a text on the airliner's marker.</summary>
    /// <param name="activity">A language key; null for only the name.</param>
    protected static void ShowActivity(string? activity, VerticalOverflow overflow = VerticalOverflow.Overflow)
    {
        if (!BattleContext.PrimeUnit.Exists()) return;
        var marker = TargetRectMgr.Inst.OrNull()?.GetTargetRect(BattleContext.PrimeUnit.HashCode);
        if (!marker.Exists()) return;
        var name = LanguageManager.GetValue("Airliner");
        marker.AliasText.text = activity == null ? name : $"{LanguageManager.GetValue(activity)}\n{name}";
        marker.AliasText.VerticalOverflow = overflow;
    }
}
