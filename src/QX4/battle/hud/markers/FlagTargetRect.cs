namespace Zarn;

/// <summary>The marker of a battle flag. A carried flag has none, because its carrier has a marker.</summary>
[ExecutionOrder(StepOrder.Hud)]
public class FlagTargetRect : SceneBehaviour
{
    [Stored] public Image Icon;
    [Stored] public Image IconBg;
    [Stored] public Text? DistanceText;

    FlagHierarchyKeeper? flagHierarchyKeeper;
    bool visible;

    public void InitTarget(FlagHierarchyKeeper keeper)
    {
        flagHierarchyKeeper = keeper;
        visible = true;
        Transform.LocalScale = Vector3.One;
        Name = $"FlagTargetRect({keeper.BattleFlag.camp})";
        IconBg.ShowSprite(HudSprites.BadgeOf(BattleContext.IsPlayerTeamate(keeper.BattleFlag.camp)));
    }

    /// <summary>Shows or hides the marker until the flag's state is read in the next frame.</summary>
    [PublicApi]
    public void SetVisiable(bool visible) => this.visible = visible;

    /// <returns>Whether the flag still exists.</returns>
    public bool UpdateTargetRect()
    {
        var top = flagHierarchyKeeper.OrNull()?.FlagTop;
        if (top.Exists())
        {
            var status = flagHierarchyKeeper!.BattleFlag.flagStatus;
            visible = status != BattleFlagStatus.Moving;
            if (visible) Icon.ShowSprite(status == BattleFlagStatus.Idle ? "Icon_Area_Flag" : "Icon_Base_Flag");
            if (DistanceText.Exists()) DistanceText.text = Figures.OfDistance(Vector3.Distance(BattleContext.PlayerPosition, top.Position));
        }

        var isSeen = top.Exists() && visible && Arrow.IsInView(flagHierarchyKeeper!.Transform.Position);
        TargetRectMgr.Inst!.Place(Transform, isSeen ? top!.Position : null);
        return top.Exists();
    }

    protected override void OnLateUpdate() => UpdateTargetRect();
}
