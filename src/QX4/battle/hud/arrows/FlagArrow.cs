/*
 * Points at one battle flag, with side-dependent sprites chosen once in SetUpRadarArrow and an
 * icon chosen from the flag's status while it is shown. The component drives itself: OnLateUpdate
 * either parks the arrow or hands over to the inherited UpdateArrow.
 */
namespace Zarn;

/// <summary>An arrow to a battle flag outside the view. A carried flag has none, because its carrier has an arrow.</summary>
[ExecutionOrder(StepOrder.Hud)]
public class FlagArrow : Arrow
{
    [Stored] public Image Arrow;
    [Stored] public Image WhatIcon;
    [Stored] public Image WhatIconBg;

    FlagHierarchyKeeper? flagHierarchyKeeper;

    public void SetUpRadarArrow(UnitManager? player, FlagHierarchyKeeper flagKeeper)
    {
        ArrowType = ArrowType.RadarArrow;
        Src = player.OrNull()?.ViewModel();
        Target = flagKeeper.Transform;
        flagHierarchyKeeper = flagKeeper;
        var isMate = BattleContext.IsPlayerTeamate(flagKeeper.BattleFlag.camp);
        Arrow.ShowSprite(HudSprites.ArrowOf(isMate));
        WhatIconBg.ShowSprite(HudSprites.BadgeOf(isMate));
    }

    protected override void OnLateUpdate()
    {
        // Becomes null when the keeper is gone, so a vanished flag parks the arrow too.
        var status = flagHierarchyKeeper.OrNull()?.BattleFlag.flagStatus;
        if (!Radar.NeedDisplayArrows() || status is null or BattleFlagStatus.Moving)
        {
            Park();
            return;
        }

        WhatIcon.ShowSprite(status == BattleFlagStatus.Idle ? "Map_Area_Flag" : "Map_Base_Flag");
        FindPlayer();
        UpdateArrow();
    }
}
