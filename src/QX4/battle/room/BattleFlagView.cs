namespace Zarn;

/// <summary>Keeps its object at the position of a flag.</summary>
public class BattleFlagView : SceneBehaviour
{
    BattleFlag? flag;

    public void BindFlag(BattleFlag flag) => this.flag = flag;

    protected override void OnLateUpdate()
    {
        if (flag != null) Transform.Position = flag.position;
    }
}
