namespace Zarn;

/// <summary>The speed lines around the player's plane.</summary>
public class SpeedLineManager : SceneBehaviour
{
    int started = int.MaxValue; // the number of streaks started since BeginSpeedLine; MaxValue after a stop
    float wait; // seconds until the next streak

    [Stored] public SpeedLine[] Lines = [];

    public bool IsActive { get; private set; }

    /// <summary>Starts the streaks one after another, evenly distributed over the duration of a pass.</summary>
    public void BeginSpeedLine()
    {
        if (!Enabled || !WorldObject.ActiveInScene) return;
        started = 0;
        wait = 0;
        IsActive = true;
        SendOut();
    }

    /// <summary>Stops the streaks. Those in motion complete their pass.</summary>
    public void StopSpeedLine()
    {
        (started, IsActive) = (int.MaxValue, false);
        foreach (var line in Lines) line.IsActive = false;
    }

    /// <summary>Gives all streaks a new look.</summary>
    [PublicApi]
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

    protected override void OnUpdate()
    {
        wait -= Time.Delta;
        SendOut();
    }

    /// <summary>Starts the next streak when it is due.</summary>
    void SendOut()
    {
        if (started >= Lines.Length || wait > 0) return;
        wait += SpeedLineParams.Num * SpeedLineParams.MoveTime / Lines.Length;
        var line = Lines[started++];
        line.WorldObject.SetActive(true);
        line.UpdateParam();
        line.IsActive = true;
        line.BeginMove();
    }
}
