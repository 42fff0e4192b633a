namespace Zarn;

/// <summary>Tuning of the flip-flop. Curves run over the manoeuvre, from 0 to 1; the camera's offsets and pitch must end near 0.</summary>
public class FlipFlopArgs : BaseParams
{
    public float totalTime = 2.2f; // seconds; by agility
    public AnimationCurve rootAngleX_Curve = Identity; // the loop
    public AnimationCurve rootAngleZ_Curve = Identity; // the roll
    public AnimationCurve cameraAngleY_Curve = Identity; // the camera's way round
    public float aeroCameraOffsetX = 8;
    public AnimationCurve aeroCameraOffsetX_Curve = Identity;
    public float aeroCameraOffsetY = 4.5f;
    public AnimationCurve aeroCameraOffsetY_Curve = Identity;
    public float aeroCameraOffsetZ = -31;
    public AnimationCurve aeroCameraOffsetZ_Curve = Identity;
    public float cameraAeroAngleX = 8; // degrees
    public AnimationCurve cameraAeroAngleX_Curve = Identity;

    public void ResetArgsByAgility(float agility) => totalTime = -0.9f * FlySystemParamsSetter.Above36(agility) + 3.1f;
}
