using Zarn.SM;

namespace Zarn;

/// <summary>What the airliner does now. By itself this is the last state, in which it stands still.</summary>
public class AirbusState : StateNode
{
    protected AirbusControl Airbus;

    protected static EscortAirbusCfgData Route => CfgDataCollection.GetEscortAirbusCfgData();

    public override void OnEnter(object? param) => Airbus = (AirbusControl)_machine.Owner!;

    /// <summary>In place of <see cref="StateNode.OnUpdate"/> while another client flies the airliner.</summary>
    public virtual void OnFollow() { }

    /// <summary>Writes on the airliner's marker.</summary>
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
