namespace Zarn;

/// <summary>Tuning of the climb-out. Curves run over the manoeuvre, from 0 to 1.</summary>
public class ClimboutArgs : BaseParams
{
    public float totalTime = 4.52f; // seconds; by agility
    public float rootAngleX = 70; // degrees that the nose goes up
    public AnimationCurve rootAngleX_Curve = Identity;
    public float cameraAngleX = 10; // degrees that the camera goes along
    public AnimationCurve cameraAngleX_Curve = Identity;
    public float aeroCameraOffsetZ = -10;
    public AnimationCurve aeroCameraOffsetZ_Curve = Identity;
    public float aeroCameraOffsetY = -2;
    public AnimationCurve aeroCameraOffsetY_Curve = Identity;
    public float aeroCameraPosFollowSpeed = 2; // how fast the camera comes back, a second
    public float aeroCameraRotFollowSpeed = 2;
    public AnimationCurve cameraAeroRatation_Curve = Identity;

    public void ResetArgsByAgility(float agility) => totalTime = -0.23f * FlySystemParamsSetter.Above36(agility) + 1;
}
