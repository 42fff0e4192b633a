using Zarn;

/// <summary>A busy indicator: shows numbered sprites in a loop.</summary>
public class WaitingAnim : SceneBehaviour
{
    /// <summary>The prefix of the sprites' names, which is followed by a two-digit number.</summary>
    [Stored] public string spritePrefix = "tx_00";

    [Stored] public int spriteCnt = 12;
    [Stored] public int startIndex = 6;
    [Stored] public Image? img;

    /// <summary>Seconds for one loop.</summary>
    [Stored] public float LoopOnceTime = 1;

    [Stored] public bool IgnoreTimeScale;

    readonly Dictionary<int, string> ids = [];
    int currentIndex;
    float interval;
    float lastSetImageTime;

    /// <summary>The next frame. A number out of range selects the first one.</summary>
    public int CurrentIndex { get => currentIndex; set => currentIndex = value >= 0 && value < spriteCnt ? value : 0; }

    public void SetImage(int index)
    {
        var sprite = Loader.SpriteLoader(GetSpriteName(index));
        if (img.Exists() && sprite.Exists()) img.Sprite = sprite;
    }

    public string GetSpriteName(int index) => ids.TryGetValue(index, out var name) ? name : ids[index] = $"{spritePrefix}{index:00}";

    protected override void OnEnabled()
    {
        if (!img.Exists()) img = GetComponent<Image>();
        lastSetImageTime = 0;
        interval = LoopOnceTime / spriteCnt;
        CurrentIndex = startIndex;
    }

    protected override void OnUpdate()
    {
        var now = IgnoreTimeScale ? (float)Time.RealSinceStartup : Time.Now;
        if (now - lastSetImageTime <= interval) return;
        SetImage(CurrentIndex++);
        lastSetImageTime = now;
    }
}
