namespace Zarn.ZarnID;

/// <summary>Base of the account centre's pop-ups.</summary>
public class ZarnIDBasePopup : SceneBehaviour
{
    WorldObject? popupBg;

    /// <summary>Runs whenever the pop-up closes, also when the player cancels. It runs again if a pending change succeeds after that.</summary>
    public Action? OnClose;

    /// <summary>Set it to false to keep the pop-up open.</summary>
    [Stored] public bool CanClose = true;

    /// <summary>True once it has closed. Its object lives until the end of that frame.</summary>
    internal bool IsClosed { get; private set; }

    /// <summary>Sets the dimmed background, which is destroyed with the pop-up.</summary>
    public void SetPopupBg(WorldObject bg) => popupBg = bg;

    public void Close()
    {
        if (!CanClose || IsClosed) return;
        IsClosed = true;
        Engine.Destroy(WorldObject);
        OnClose?.Invoke();
        Engine.Destroy(popupBg);
    }
}
