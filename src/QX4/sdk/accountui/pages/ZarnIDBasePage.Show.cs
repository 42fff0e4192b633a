namespace Zarn.ZarnID;

// Opening pages, pop-ups and tips.
public abstract partial class ZarnIDBasePage
{
    static Transform? parent;

    /// <summary>The page that was opened last. It may have been destroyed.</summary>
    public static WorldObject? Page_Cur { get; private set; }

    /// <summary>Called when the player wants to use a coupon.</summary>
    public static Action? UseCouponAction { get; set; }

    /// <summary>The parent of all screens of the account centre.</summary>
    public static Transform? UIParent
    {
        get
        {
            if (!parent.Exists()) parent = (WorldObject.Find("ZarnIDParent").OrNull() ?? WorldObject.Find("PopParent")).OrNull()?.Transform;
            return parent.OrNull();
        }
    }

    /// <summary>Opens a page on top of all others.</summary>
    /// <exception cref="InvalidOperationException">It has no template.</exception>
    public static async Task Show(PageType pageType)
    {
        var template = await LoadScreen(PageTypeMap[pageType]);
        if (!template.Exists()) throw new InvalidOperationException($"The account centre has no {pageType}.");
        Page_Cur = Engine.Instantiate(template, FindParent());
    }

    /// <summary>Opens a pop-up with a dimmed background. Set its callbacks right after the call, before any button can be pressed.</summary>
    /// <returns>Null when it has no template.</returns>
    public static async Task<T?> ShowPop<T>() where T : ZarnIDBasePopup
    {
        var template = await LoadScreen(typeof(T).Name);
        if (!template.Exists()) return null;
        Log.Info($"ShowPop: {template.Name}");
        var mask = CreateMaskPanel(FindParent());
        var popup = Engine.Instantiate(template, mask.Transform);
        popup.Name = template.Name;
        var shown = popup.GetComponent<T>()!;
        shown.SetPopupBg(mask);
        return shown;
    }

    /// <summary>Shows a short message for two seconds. It replaces the previous one.</summary>
    public static void ShowTips(string msg) => ShowOverlay<ZarnIDTips>(tips => tips.SetContent(msg)).Forget();

    /// <summary>Greets a player who has signed in.</summary>
    public static void ShowWelcome(string welcomeText) => ShowOverlay<ZarnIDWelcome>(welcome => welcome.SetWelcomeText(welcomeText)).Forget();

    static async Task ShowOverlay<T>(Action<T> fill) where T : SceneBehaviour
    {
        var template = await LoadScreen(typeof(T).Name);
        if (template.Exists()) fill(Engine.Instantiate(template, FindParent()).GetComponent<T>()!);
    }

    static async Task<WorldObject?> LoadScreen(string name)
    {
        var template = await Loader.LoadZarnIDAssetAsync<WorldObject>(name, releaseAfterLoad: false);
        if (!template.Exists()) Log.Error($"Can't find resource {name}");
        return template;
    }

    static Transform? FindParent()
    {
        var found = UIParent;
        if (!found.Exists()) Log.Error("UIParent is null");
        return found;
    }

    static WorldObject CreateMaskPanel(Transform? parent)
    {
        var mask = new WorldObject("MaskPanel", parent);
        if (parent.Exists()) mask.Layer = parent.WorldObject.Layer;
        var rect = mask.AddComponent<RectTransform>();
        rect.AnchorMin = Vector2.Zero;
        rect.AnchorMax = Vector2.One;
        rect.SizeDelta = Vector2.Zero;
        rect.AnchoredPosition = Vector2.Zero;
        mask.AddComponent<Image>().Color = new Color(0, 0, 0, 0.5f);
        return mask;
    }

    [ResetState]
    static void ResetScreens()
    {
        parent = null;
        Page_Cur = null;
        UseCouponAction = null;
    }
}
