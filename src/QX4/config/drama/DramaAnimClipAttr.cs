namespace Zarn;

/// <summary>Timing of a cutscene clip, in seconds from its start.</summary>
public class DramaAnimClipAttr(float startFadein, float fadeinSustain, float startFadeout, float fadoutSustain, float startDisplayMsg)
{
    public float startFadein = startFadein;
    public float fadeinSustain = fadeinSustain;
    public float startFadeout = startFadeout;
    public float fadoutSustain = fadoutSustain;
    public float startDisplayMsg = startDisplayMsg;
}
