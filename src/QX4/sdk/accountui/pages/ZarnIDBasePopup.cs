namespace Zarn.ZarnID;

/// <summary>Base of the account centre's pop-ups.</summary>
public class ZarnIDBasePopup : SceneBehaviour
{
    WorldObject? _popupBg;

    /// <summary>Runs whenever it closes, also when the player cancels, and again if its change succeeds only after that.</summary>
    public Action? OnClose;

    /// <summary>False keeps it open whatever the player does.</summary>
    [Stored] public bool CanClose = true;

    /// <summary>True once it has closed. Its object lives until the end of that frame.</summary>
    internal bool IsClosed { get; private set; }

    /// <summary>Hands over the mask behind it, which goes with it.</summary>
    public void SetPopupBg(WorldObject bg) => _popupBg = bg;

    public void Close()
    {
        if (!CanClose || IsClosed) return;
        IsClosed = true;
        Engine.Destroy(WorldObject);
        OnClose?.Invoke();
        Engine.Destroy(_popupBg);
    }
}
