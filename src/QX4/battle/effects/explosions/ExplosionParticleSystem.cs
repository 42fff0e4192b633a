using Zarn;

/// <summary>Plays all particles below an effect's object anew, turned towards the camera if need be.</summary>
public class ExplosionParticleSystem : SceneBehaviour
{
    /// <summary>Off: no effect turns.</summary>
    public static bool FaceToCameraSwitch = true;

    List<ParticleSystem> particleSystems = [];
    CameraFacing needFaceToCamera;

    /// <param name="needFaceToCamera">The number of a <see cref="CameraFacing"/>.</param>
    public void MakeEffect(int needFaceToCamera)
    {
        this.needFaceToCamera = (CameraFacing)needFaceToCamera;
        foreach (var system in particleSystems)
        {
            system.Clear(withChildren: false);
            system.Play(withChildren: false);
        }

        if (FaceToCameraSwitch && this.needFaceToCamera == CameraFacing.Once) FaceToCamera();
    }

    public void FaceToCamera()
    {
        var camera = GetCamera();
        if (camera.Exists()) Transform.Rotation = Mathx.LookRotation(Transform.Position - camera.Transform.Position, Vector3.UnitY);
    }

    public static Camera? GetCamera() => CameraManager.Exist ? CameraManager.Inst.CurrentCamera : Camera.Main;

    protected override void OnCreated() => particleSystems = WorldObject.GetComponentsInChildren<ParticleSystem>(includeInactive: true);

    protected override void OnUpdate()
    {
        if (FaceToCameraSwitch && needFaceToCamera == CameraFacing.Always) FaceToCamera();
    }

    [ResetState]
    static void Reset() => FaceToCameraSwitch = true;
}
