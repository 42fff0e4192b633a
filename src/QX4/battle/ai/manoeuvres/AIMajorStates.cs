namespace Zarn;

/// <summary>The list of all major states. A new manoeuvre is added here and to the two state tables.</summary>
static class AIMajorStates
{
    /// <summary>A brain creates them all when it is built, so that entering one never allocates.</summary>
    public static IAIPlaneState[] CreateFor(AIPlaneEntity entity) =>
    [
        entity.InstanceState<AIPlaneState_NoTargetFreeFly>(),
        entity.InstanceState<AIPlaneState_FarFreeFly>(),
        entity.InstanceState<AIPlaneState_FarTrace>(),
        entity.InstanceState<AIPlaneState_MidFreeFly>(),
        entity.InstanceState<AIPlaneState_MidDownSpeedMissileFire>(),
        entity.InstanceState<AIPlaneState_MidRegSpeedMissileFire>(),
        entity.InstanceState<AIPlaneState_MidUpSpeedMissileFire>(),
        entity.InstanceState<AIPlaneState_MidAdjustDir>(),
        entity.InstanceState<AIPlaneState_MidMoveAway>(),
        entity.InstanceState<AIPlaneState_MidMoveAwayGround>(),
        entity.InstanceState<AIPlaneState_NearFreeFly>(),
        entity.InstanceState<AIPlaneState_NearFaceRush>(),
        entity.InstanceState<AIPlaneState_NearSidelingRush>(),
        entity.InstanceState<AIPlaneState_NearDownSpeedAttack>(),
        entity.InstanceState<AIPlaneState_NearDownSpeedAttackGround>(),
        entity.InstanceState<AIPlaneState_NearDownSpeedRotate>(),
        entity.InstanceState<AIPlaneState_NearRegSpeedRotate>(),
        entity.InstanceState<AIPlaneState_NearUpSpeedRotate>(),
        entity.InstanceState<AIPlaneState_NearMoveAway>(),
        entity.InstanceState<AIPlaneState_NearMoveAwayGround>(),
        entity.InstanceState<AIPlaneState_UpSpeedThruPreL>(),
        entity.InstanceState<AIPlaneState_FitBeCannonHitL2R>(),
        entity.InstanceState<AIPlaneState_UpSpeedThruPreR>(),
        entity.InstanceState<AIPlaneState_FitBeCannonHitR2L>(),
        entity.InstanceState<AIPlaneState_NearSpiralL>(),
        entity.InstanceState<AIPlaneState_NearSpiralR>(),
        entity.InstanceState<AIPlaneState_NearBacksideAdjustDis>(),
        entity.InstanceState<AIPlaneState_MoveAwayMeleeCenter>(),
        entity.InstanceState<AIPlaneState_LowAiNearMoveAway>(),
        entity.InstanceState<AIPlaneState_LowAiMidMoveAway>(),
        entity.InstanceState<AIPlaneState_LowAiNearStraight>(),
        entity.InstanceState<AIPlaneState_CampaignState1>(),
        entity.InstanceState<AIPlaneState_CampaignState2>(),
        entity.InstanceState<AIPlaneState_CampaignState3>(),
        entity.InstanceState<AIPlaneState_AttackAirbusStage1>(),
        entity.InstanceState<AIPlaneState_AttackAirbusStage2>(),
        entity.InstanceState<AIPlaneState_NoTargetEscort>(),
        entity.InstanceState<AIPlaneState_DroneMoveAwayCarrier>(),
        entity.InstanceState<AIPlaneState_WingmanRespAttack>(),
        entity.InstanceState<AIPlaneState_WingmanRespCover>(),
        entity.InstanceState<AIPlaneState_WingmanRespGather>(),
        entity.InstanceState<AIPlaneState_FallBack>(),
        // Not built yet: the flag states.
    ];
}
