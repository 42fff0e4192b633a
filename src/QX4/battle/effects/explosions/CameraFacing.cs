/// <summary>When an explosion is turned towards the camera.</summary>
public enum CameraFacing
{
    Never = 0,
    Once = 1,
    Always = 2,
}
