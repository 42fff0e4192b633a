namespace Zarn;

/// <summary>The pursuit in a dog fight: the camera zooms in, further while the cannon fires, and moves sideways in turns.</summary>
public class CamDfmFollowState : CamState
{
    // Degrees.
    const float FieldOfView = 40;
    const float FiringFieldOfView = 20;

    /// <summary>Seconds before the camera begins to slide.</summary>
    const float SlideDelay = 0.5f;

    /// <summary>Metres sideways for a full stick, of which at most <see cref="LargestTurn"/> is used.</summary>
    const float Reach = 10;

    const float LargestTurn = 0.4f;

    /// <summary>Metres further out while the cannon fires, so that the tracers can be seen from the side.</summary>
    const float FiringReach = 1.5f;

    static CamDfmFollowState instance = new();

    Camera? tempCamera;
    DFMStateMachine? dfmStateMachine;
    float beginTime;
    float fieldOfViewVelocity;
    float offsetVelocity;

    static bool HasPlaneAndTarget => BattleContext.Player.Exists() && BattleContext.GlobalTarget.Exists();

    public static CamDfmFollowState GetInstacne() => instance;

    /// <summary>The camera's target offset to the right, in metres.</summary>
    /// <param name="turn">The stick plus the turn that the dog fight makes; positive to the right.</param>
    public static float SideOffset(float turn, bool isFiring)
    {
        var side = Reach * Math.Clamp(turn, -LargestTurn, LargestTurn);
        return !isFiring ? side : side < 0 ? side - FiringReach : side + FiringReach;
    }

    public override void Enter()
    {
        (tempCamera, dfmStateMachine) = (null, null);
        if (!HasPlaneAndTarget || !CameraManager.Inst.tempCamera.Exists()) return;

        var player = BattleContext.Player!;
        tempCamera = CameraManager.Inst.tempCamera;
        dfmStateMachine = player.GetComponent<DFMStateMachine>();
        beginTime = Time.Now;
        CameraManager.Inst.ShowTempCamera();
        tempCamera.Transform.SetParent(player.Transform.Find("gunCameraPos").OrNull() ?? player.Transform);
    }

    public override void Execute()
    {
        if (!HasPlaneAndTarget || !tempCamera.Exists() || !dfmStateMachine.Exists()) return;

        var isFiring = dfmStateMachine.PlayerPlaneAction.IsCannonFiring;
        var (fieldOfView, seconds) = isFiring ? (FiringFieldOfView, 0.15f) : (FieldOfView, 0.2f);
        tempCamera.FieldOfView = Mathx.SmoothDamp(tempCamera.FieldOfView, fieldOfView, ref fieldOfViewVelocity, seconds, Time.Delta);
        if (Time.Now - beginTime < SlideDelay) return;

        var side = SideOffset(FlightAcceleration.currentAcceleration.Y + dfmStateMachine.followOffset, isFiring);
        var position = tempCamera.Transform.LocalPosition;
        tempCamera.Transform.LocalPosition = position with { X = Mathx.SmoothDamp(position.X, side, ref offsetVelocity, 0.5f, Time.Delta) };
    }

    public override void Exit()
    {
        if (tempCamera.Exists()) tempCamera.Near = CameraManager.nearClipPlane;
        (fieldOfViewVelocity, offsetVelocity) = (0, 0);
    }

    [ResetState]
    static void Reset() => instance = new();
}
