namespace Zarn;

/// <summary>Keeps its object at the position of a flag's base.</summary>
public class BattleFlagBaseView : SceneBehaviour
{
    BattleFlagBase? flagBase;

    public void BindFlagBase(BattleFlagBase flagBase) => this.flagBase = flagBase;

    protected override void OnUpdate()
    {
        if (flagBase != null) Transform.Position = flagBase.position;
    }
}
