namespace Zarn;

/// <summary>
/// Tuning of the player's plane and its camera. Angles are in degrees, times in seconds, lengths in metres. Values that
/// <see cref="FlySystemParamsSetter"/> computes from the plane's speed and agility override the file.
/// </summary>
public class FlyParams : BaseParams
{
    public Vector3 modelRotationTime = new(0.1f, 1, 0.985f); // smoothing of the model's lean; z is unused
    public float modelRotationZForwardTime = 0.91f;
    public Vector3 cameraPositionTime = new(0.16f, 0.1f, 0.2f); // x: smoothing of the camera's slide into a turn
    public float modelDownMaxAngleX = 5.76f; // by agility
    public float modelUpMaxAngleX = 5.7f; // by agility
    public float modelMaxAngleZ = 70; // bank in a full turn
    public float modelMaxAngleZUpTime = 1; // share of the bank that comes back each second after a reset
    public float modelRotateZDelay;
    public float modelAngleDeltaThresholdZ = 65; // missing bank at which the roll is fastest
    public float modelRotateSpeedZ = 200; // degrees a second; by agility
    public float modelMaxAngleY = 3; // by agility
    public float cameraUpAngleX = 1.91f;
    public float cameraDownAngleX = 2.19f;
    public float cameraAngleXTime = 0.1f;

    // How much of a limit comes back each second after a reset.
    public float cameraAngleUpTime = 2.5f;
    public float modelAngleUpTime = 2.5f;
    public float cameraMaxPositionX = 2.06f; // by agility
    public float cameraPositionXUpTime = 2.5f;
    public float cameraPositionXBlockSpeed = 5;
    public float cameraPositionXBlockDistance = 0.8f;
    public float cameraUpPositionZ;
    public float cameraDownPositionZ;
    public float directionSmoothTime = 0.1f; // smoothing of the turn: smaller is more direct

    // Steering by tilting the device.
    public int inputSmoothCacheCnt = 6;
    public float sensitivity = 1;
    public Vector2 maxAcceleration = new(0.3946309f, 0.4369127f); // tilt that is a full stick, in g

    // Levelling the wings when the stick is released.
    public float thresholdAngleZ = 2; // bank that is left alone
    public Vector2 thresholdNeutral = new(0.3f, 0.15f); // stick that counts as released
    public float thresholdAcceleration = 5; // turn of the stick's direction that counts as letting go

    public float planeMaxSpeed = 220; // by speed
    public float planeSpeed = 180; // by speed
    public float planeMinSpeed = 150; // by speed
    public float planeGravitySpeed = 36;
    public Vector2 planeRotateSpeed = new(43, 43); // degrees a second of pitch and turn; the plane's own
    public AnimationCurve CameraSpeedUpCurve = Identity;
    public float speedUp; // by agility
    public float speedUpTime = 0.96f; // by agility
    public float speedDownTime = 0.3f;
    public float adjustFromSpeedUpTime = 0.2f; // by agility
    public float adjustFromSpeedDownTime = 0.3f; // by agility
    public float adjustRotateSpeedTime = 0.6f;
    public float addRotateSpeed = 10; // what speeding down adds to the turn rates
    public float rotateSpeedUpTime = 0.6f;
    public float cameraSpeedDownPositionZ = 1.8f; // by agility
    public float cameraSpeedUpPositionZ = -7.8f;
    public float cameraSpeedDownTime = 0.17f;
    public float cameraSpeedUpTime = 0.4f; // by agility
    public float cameraAdjustSpeedUpTime = 0.25f;
    public float cameraAdjustSpeedDownTime = 0.3f;

    // Each by how far the stick is pushed, from 0 to 1.
    public AnimationCurve animationClip = Identity; // share of the turn rate
    public AnimationCurve modelRotateValueCurveX = Identity;
    public AnimationCurve modelRotateValueCurveZ = Identity;
    public AnimationCurve modelRotateSpeedCurveZ = Identity; // by the missing bank
    public AnimationCurve modelRotateValueCurveY = Identity;
    public AnimationCurve cameraPositionValueCurveX = Identity;
}
