using Zarn.QX4;

namespace Zarn;

/// <summary>
/// Owns an AI plane's brain, runs it once a frame, and moves the plane forward at the speed that the brain has set. Only the master client does this;
/// other clients receive the plane's state.
/// </summary>
public class AIControl : SceneBehaviour
{
    const float OpeningSpeed = 120;
    const int FirstNewerBrainId = 20001;

    [Stored] public UnitManager? UnitManager;

    /// <summary>A boss's entry animation. While it is enabled it moves the plane instead of this component.</summary>
    public BossAnimation? bossAnim;

    bool isFlyingInMovie;

    public AIPlaneAction? PlaneAction { get; private set; }

    /// <summary>The brain; null while the unit isn't built.</summary>
    public IAIPlaneEntity? AiEntity { get; private set; }

    static bool IsEscortOpening => BattleContext.GameMode == GameMode.NEXO_ESCORTAIRBUS && AirbusControl.IsOpening;

    /// <summary>
    /// True while a film holds the AI pilots. In a room, the master's own entry holds only the planes that come in with it: the other players fight
    /// on.
    /// </summary>
    bool IsInFilm =>
        BattleManager.Exist && BattleManager.Inst.IsInMovie
        && (BattleContext.IsOfflineMode || !EnterAnimMgr.IsAnimPlaying || Transform.IsChildOf(EnterAnimMgr.Inst.Transform));

    bool IsHeld => IsInFilm || UnitManager.OrNull()?.Keeper.OrNull() is AIPlaneHierarchyKeeper { ForbiddenAttackPlayer: true };

    /// <summary>Creates a new brain. Called each time the plane is built, including revivals.</summary>
    public void InitOnBuild()
    {
        UnitManager = UnitManager.OrNull() ?? GetComponent<UnitManager>();
        PlaneAction = (AIPlaneAction)UnitManager!.Action!;
        bossAnim = GetComponent<BossAnimation>();
        InitAiEntity(PlaneAction.AiID);
    }

    /// <summary>Creates the brain for an AI id. Ids below 20001 get the legacy brain.</summary>
    public void InitAiEntity(int aiID)
    {
        ClearEntity();
        if (aiID < FirstNewerBrainId)
        {
            AiEntity = new AIEntity(PlaneAction!);
            return;
        }

        var entity = new AIPlaneEntity(PlaneAction!, this);
        BattleContext.AddAiPlaneEntity(entity);
        AiEntity = entity;
    }

    public void ClearEntity()
    {
        if (AiEntity is AIPlaneEntity entity)
        {
            entity.MajorStateMachine.ClearAllState();
            BattleContext.RemoveAiPlaneEntity(entity);
        }

        AiEntity = null;
    }

    public void ClearOnDestroy() => ClearEntity();

    /// <summary>Speed in metres per second; 0 without a brain.</summary>
    public float GetCurrentSpeed() => AiEntity?.CurrentSpeed ?? 0;

    protected override void OnCreated() => isFlyingInMovie = IsEscortOpening;

    protected override void OnUpdate()
    {
        if (!BattleContext.IsMasterClient || TimeEx.IsPaused || BattleManager.IsGameOver) return;
        if (isFlyingInMovie)
        {
            Advance(OpeningSpeed * Time.SmoothDelta);
            isFlyingInMovie = IsEscortOpening;
            return;
        }

        if (IsHeld) return;
        AiEntity?.ExecuteMachine();
        if (!bossAnim.Exists() || !bossAnim.Enabled) Advance(GetCurrentSpeed() * Time.Delta);
    }

    protected override void OnDestroyed() => ClearEntity();

    void Advance(float metres) => Transform.Translate(new Vector3(0, 0, metres));
}
