namespace Zarn.ZarnID;

/// <summary>A short message that disappears by itself. Only one is shown at a time.</summary>
public class ZarnIDTips : ZarnIDBasePage
{
    const float ShownSeconds = 2;

    static ZarnIDTips? zarnIDTips;

    [Stored] public Text content;

    float end;

    /// <summary>Shows a message for two seconds, also while the game is paused.</summary>
    public void SetContent(string msg)
    {
        Log.Info($"ZarnIDTips : {msg}");
        if (zarnIDTips.Exists() && zarnIDTips != this) Engine.DestroyNow(zarnIDTips.WorldObject);
        zarnIDTips = this;
        if (content.Exists()) content.text = msg;
        else Log.Warning("ZarnIDTips: content 未绑定。", this);
        end = Time.UnscaledNow + ShownSeconds;
    }

    protected override void OnUpdate()
    {
        if (Time.UnscaledNow < end) return;
        if (zarnIDTips == this) zarnIDTips = null;
        Close();
    }

    [ResetState]
    static void Reset() => zarnIDTips = null;
}
