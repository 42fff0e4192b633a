namespace Zarn;

/// <summary>The kill feed. Its children are the last lines, oldest first.</summary>
public class FlowInfoManager : SceneBehaviour
{
    const int LongestLine = 160; // characters, with the colour tags

    /// <summary>The template of a line.</summary>
    [Stored] public string prefabName = "KillInfoItem";

    [Stored] public int maxCnt = 3;

    // Real seconds.
    [Stored] public float fadeInTime;
    [Stored] public float fadeOutTime = 0.25f;
    [Stored] public float showTime = 3;

    /// <summary>The line at an index, created if it is the next one; null from <see cref="maxCnt"/> on.</summary>
    public InGameLabelItem? GetItem(int index)
    {
        if (index < 0 || index >= maxCnt) return null;
        if (index >= Transform.ChildCount && Loader.UIPrefabLoader(prefabName).OrNull() is { } template) AddItem(template);

        return index < Transform.ChildCount ? Transform.Child(index).GetComponent<InGameLabelItem>() : null;
    }

    /// <summary>Adds a line at the end. If the feed is full, it replaces the oldest.</summary>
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

    /// <summary>Creates the first line while the battle is loading, so that the first kill doesn't stall a frame.</summary>
    protected override void OnStart() => GetItem(0);

    void AddItem(WorldObject template)
    {
        var line = Engine.Instantiate(template, Transform);
        TransformHelper.ResetTf(line.Transform);
        foreach (var text in line.GetComponentsInChildren<Text>(includeInactive: true)) text.Generator.Reserve(LongestLine);
    }

    InGameLabelItem? FindFreeItem()
    {
        for (var i = 0; i < maxCnt; i++)
            if (GetItem(i).OrNull() is { VisibleHint: false } line)
                return line;

        return null;
    }
}
