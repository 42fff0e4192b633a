using Zarn;

/// <summary>Restarts all particle systems below an effect's object, optionally turned towards the camera.</summary>
public class ExplosionParticleSystem : SceneBehaviour
{
    /// <summary>Allows effects to turn towards the camera.</summary>
    public static bool FaceToCameraSwitch = true;

    /// <summary>The particle systems; by default all below the object.</summary>
    [Stored] public ParticleSystem[] particleSystems = [];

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

    public static Camera? GetCamera() => EffectView.Camera;

    public void InitParticleSystem() => particleSystems = [.. WorldObject.GetComponentsInChildren<ParticleSystem>()];

    protected override void OnCreated()
    {
        if (particleSystems.Length == 0) InitParticleSystem();
        foreach (var system in particleSystems)
        {
            system.Stop(withChildren: false);
            system.Clear(withChildren: false);
        }
    }

    protected override void OnUpdate()
    {
        if (FaceToCameraSwitch && needFaceToCamera == CameraFacing.Always) FaceToCamera();
    }

    [ResetState]
    static void Reset() => FaceToCameraSwitch = true;
}
