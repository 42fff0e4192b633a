namespace Zarn.ZarnID;

/// <summary>A short message that disappears by itself. Only one is shown at a time.</summary>
public class ZarnIDTips : ZarnIDBasePage
{
    const float ShownSeconds = 2;

    static ZarnIDTips? _zarnIDTips;

    [Stored] public Text content;

    float end;

    /// <summary>Shows a message for two seconds, also while the game is paused.</summary>
    public void SetContent(string msg)
    {
        Log.Info($"ZarnIDTips : {msg}");
        if (_zarnIDTips.Exists() && _zarnIDTips != this) Engine.DestroyNow(_zarnIDTips.WorldObject);
        _zarnIDTips = this;
        if (content.Exists()) content.text = msg;
        else Log.Warning("ZarnIDTips: content 未绑定。", this);
        end = Time.UnscaledNow + ShownSeconds;
    }

    protected override void OnUpdate()
    {
        if (Time.UnscaledNow < end) return;
        if (_zarnIDTips == this) _zarnIDTips = null;
        Close();
    }

    [ResetState]
    static void Reset() => _zarnIDTips = null;
}
