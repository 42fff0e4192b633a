/// <summary>When an explosion turns towards the camera.</summary>
public enum CameraFacing
{
    Never = 0,
    Once = 1,
    Always = 2,
}
