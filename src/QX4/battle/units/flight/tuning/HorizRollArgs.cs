namespace Zarn;

/// <summary>Tuning of the rolls to the side. Curves run over the roll, from 0 to 1; those that move something sideways must end at 0.</summary>
public class HorizRollArgs : BaseParams
{
    public float totalTime = 4.77f; // seconds; by agility
    public AnimationCurve planeAngleZ_Curve = Identity; // two turns of the model
    public float aeroCameraOffsetX = -22; // by agility
    public AnimationCurve aeroCameraOffsetX_Curve = Identity;
    public float aeroCameraOffsetZ = -26;
    public AnimationCurve aeroCameraOffsetZ_Curve = Identity;
    public float cameraAeroAngleY = 5; // degrees; by agility
    public AnimationCurve cameraAeroAngleY_Curve = Identity;
    public float horizonFullSpeed = 60; // metres a second aside; by agility
    public AnimationCurve horizSpeed_Curve = Identity;

    public void ResetArgsByAgility(float agility)
    {
        var a = FlySystemParamsSetter.Above36(agility);
        aeroCameraOffsetX = 4.5f * a - 18;
        totalTime = -0.6f * a + 4.2f;
        cameraAeroAngleY = -1.3f * a + 5.1f;
    }
}
