using Zarn.Varnel;

namespace Zarn.ZarnID;

/// <summary>The account centre's main page with tabs for games, settings and purchases. This file contains the tabs; each tab has a file of its own.</summary>
public partial class ThirdPage : ZarnIDBasePage
{
    /// <summary>The label in the header with the player's name.</summary>
    [Stored] public Text ID_Text;

    /// <summary>The parent of the name, hidden if there is none.</summary>
    [Stored] public WorldObject IDWorldObject;

    [Stored] public Toggle Sub_ToggleSetting;
    [Stored] public Toggle Sub_ToggleGame;

    /// <summary>The tab of the purchases. It is optional.</summary>
    [Stored] public Toggle? Sub_ToggleCoupon;

    [Stored] public ZarnIDSubGameList Sub_GameList;
    [Stored] public GameInfo Sub_GameInfo;

    public void OnTapSetting(bool isOn)
    {
        if (!isOn) return;
        ClearSubPages();
        Push(Sub_Setting, ZarnIDLanguageKey.设置);
    }

    public void OnTapGame(bool isOn)
    {
        if (!isOn) return;
        ClearSubPages();
        Push(Sub_GameList.WorldObject, ZarnIDLanguageKey.我的游戏);
        Sub_GameList.OnTapInfoAction = game =>
        {
            Push(Sub_GameInfo.WorldObject);
            Sub_GameInfo.UpdateInfo(game).Forget();
        };
        Sub_GameList.Show().Forget();
    }

    public void OnTapOrderOptions(bool isOn)
    {
        if (!isOn) return;
        ClearSubPages();
        Push(Sub_Order, ZarnIDLanguageKey.我的资产);
    }

    protected override void OnCreated()
    {
        Sub_ToggleSetting.OnValueChanged.AddListener(OnTapSetting);
        Sub_ToggleGame.OnValueChanged.AddListener(OnTapGame);
        if (Sub_ToggleCoupon.Exists()) Sub_ToggleCoupon.OnValueChanged.AddListener(OnTapOrderOptions);
        Sub_Order_Coupon.SetActive(Utils.IsSupportCoupon());
    }

    protected override void OnStart()
    {
        base.OnStart();
        var name = VarnelAccountMgr.GetNickNameOrPhoneOrEmail();
        IDWorldObject.SetActive(!string.IsNullOrEmpty(name));
        ID_Text.text = name ?? "";
        Sub_ToggleGame.IsChecked = true;
        FillAvatar();
    }

    protected override void OnDestroyed()
    {
        Sub_ToggleSetting.OnValueChanged.RemoveListener(OnTapSetting);
        Sub_ToggleGame.OnValueChanged.RemoveListener(OnTapGame);
        if (Sub_ToggleCoupon.Exists()) Sub_ToggleCoupon.OnValueChanged.RemoveListener(OnTapOrderOptions);
    }

    /// <param name="titleKey">Null keeps the page's title.</param>
    void Push(WorldObject sub, string? titleKey = null, Action? onBack = null, bool removeLast = false) =>
        ShowSub(sub, titleKey == null ? null : LanguageMgr.GetValue(titleKey), onBack, removeLast);
}
