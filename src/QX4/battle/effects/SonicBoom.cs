namespace Zarn;

/// <summary>The cone of air around a plane that passes the speed of sound.</summary>
public class SonicBoom : SceneBehaviour
{
    const float Seconds = 1;

    public bool IsDisplaying { get; private set; }

    /// <summary>A second cone of the same boom.</summary>
    public bool IsSubsidiary { get; private set; }

    public void SetSubsidiary(bool isSubsidiary) => IsSubsidiary = isSubsidiary;

    public void MakeEffect()
    {
        if (IsDisplaying) return;
        IsDisplaying = true;
        WorldObject.SetActive(true);
        CallLater(nameof(StopEffect), Seconds);
    }

    public void StopEffect()
    {
        IsDisplaying = false;
        WorldObject.SetActive(false);
    }

    protected override void OnStart()
    {
        if (!IsDisplaying) WorldObject.SetActive(false);
    }
}
