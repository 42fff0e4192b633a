namespace Zarn;

/// <summary>Keeps its object where a flag is.</summary>
public class BattleFlagView : SceneBehaviour
{
    BattleFlag? flag;

    public void BindFlag(BattleFlag flag) => this.flag = flag;

    protected override void OnLateUpdate()
    {
        if (flag != null) Transform.Position = flag.position;
    }
}
