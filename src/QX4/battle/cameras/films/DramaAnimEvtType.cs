namespace Zarn;

/// <summary>The timed events of a cutscene clip, which are the argument of "DramaAnimEvt".</summary>
public enum DramaAnimEvtType
{
    StartFadein = 0,
    FinishFadein = 1,
    StartFadeout = 2,
    FinishFadeout = 3,
    StartDisplayMsg = 4,
}
