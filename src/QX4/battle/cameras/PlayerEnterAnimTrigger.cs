using System.Collections;

namespace Zarn;

/// <summary>Holds the player's plane until its entry has been shown.</summary>
public class PlayerEnterAnimTrigger : SceneBehaviour
{
    /// <summary>The plane flies from now on.</summary>
    public bool IsFinished { get; set; }

    /// <summary>Shows the plane's entry, as a routine.</summary>
    public IEnumerator Play(bool revive, int clipIndex)
    {
        PlayEmptyAnim();
        yield break;
    }

    /// <summary>Shows no entry.</summary>
    public void PlayEmptyAnim() => IsFinished = true;

    public void ResetAfterDestoryUnit() => IsFinished = false;
}
