namespace Zarn;

/// <summary>The kill feed: its children are the last few lines, oldest first.</summary>
public class FlowInfoManager : SceneBehaviour
{
    /// <summary>The template of a line.</summary>
    [Stored] public string prefabName = "KillInfoItem";

    [Stored] public int maxCnt = 3;

    // Real seconds.
    [Stored] public float fadeInTime;
    [Stored] public float fadeOutTime = 0.25f;
    [Stored] public float showTime = 3;

    /// <summary>The line at a place; the next missing one is made. Null from <see cref="maxCnt"/> on.</summary>
    public InGameLabelItem? GetItem(int index)
    {
        if (index < 0 || index >= maxCnt) return null;
        if (index >= Transform.ChildCount && Loader.UIPrefabLoader(prefabName).OrNull() is { } template)
            TransformHelper.ResetTf(Engine.Instantiate(template, Transform).Transform);

        return index < Transform.ChildCount ? Transform.Child(index).GetComponent<InGameLabelItem>() : null;
    }

    /// <summary>Adds a line at the end. When the feed is full it replaces the oldest.</summary>
    public void ShowInfo(string text)
    {
        var line = FindFreeItem().OrNull() ?? GetItem(0);
        if (line.Exists())
        {
            line.ShowText(fadeInTime, fadeOutTime, showTime, text, 1, "");
            line.Transform.SiblingIndex = Transform.ChildCount - 1;
        }

        UnitsAudioHelper.PlayUIClip("killinfo");
    }

    /// <summary>Makes the first line while the battle is still loading, so that the first kill does not stall a frame.</summary>
    protected override void OnStart() => GetItem(0);

    InGameLabelItem? FindFreeItem()
    {
        for (var i = 0; i < maxCnt; i++)
            if (GetItem(i).OrNull() is { VisibleHint: false } line)
                return line;

        return null;
    }
}
