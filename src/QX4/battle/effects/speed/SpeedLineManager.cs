using System.Collections;

namespace Zarn;

/// <summary>The speed lines around the player's plane.</summary>
public class SpeedLineManager : SceneBehaviour
{
    Routine? starting;

    [Stored] public SpeedLine[] Lines = [];

    public bool IsActive { get; private set; }

    /// <summary>Starts the streaks one after another, evenly distributed over the duration of a pass.</summary>
    public void BeginSpeedLine()
    {
        if (Enabled && WorldObject.ActiveInScene) starting = StartRoutine(SendOut());
    }

    /// <summary>Stops the streaks. Those in motion complete their pass.</summary>
    public void StopSpeedLine()
    {
        starting?.Stop();
        (starting, IsActive) = (null, false);
        foreach (var line in Lines) line.IsActive = false;
    }

    /// <summary>Gives all streaks a new look.</summary>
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
