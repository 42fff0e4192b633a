using System.Collections;

namespace Zarn;

/// <summary>The speed lines around the player's plane.</summary>
public class SpeedLineManager : SceneBehaviour
{
    Routine? starting;

    [Stored] public SpeedLine[] Lines = [];

    public bool IsActive { get; private set; }

    /// <summary>Sends out one line after the other, evenly spread over the time that one lasts.</summary>
    public void BeginSpeedLine()
    {
        if (Enabled && WorldObject.ActiveInScene) starting = StartRoutine(SendOut());
    }

    /// <summary>Lines on their way fly to their end.</summary>
    public void StopSpeedLine()
    {
        starting?.Stop();
        (starting, IsActive) = (null, false);
        foreach (var line in Lines) line.IsActive = false;
    }

    /// <summary>Gives all lines new looks.</summary>
    public void ResetParam()
    {
        if (!IsActive) return;
        foreach (var line in Lines) line.UpdateParam();
    }

    protected override void OnCreated() => Enabled = SpeedLineParams.Enabled;

    protected override void OnEnabled() => Messenger.AddListener("GameOver", StopSpeedLine);

    protected override void OnDisabled()
    {
        Messenger.RemoveListener("GameOver", StopSpeedLine);
        StopSpeedLine();
    }

    IEnumerator SendOut()
    {
        IsActive = true;
        var pause = new WaitSeconds(SpeedLineParams.Num * SpeedLineParams.MoveTime / Lines.Length);
        foreach (var line in Lines)
        {
            line.WorldObject.SetActive(true);
            line.UpdateParam();
            line.IsActive = true;
            line.BeginMove();
            yield return pause;
        }
    }
}
