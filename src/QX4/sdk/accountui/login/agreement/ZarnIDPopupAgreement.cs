using System.Text;

namespace Zarn.ZarnID;

/// <summary>Shows an agreement, either to read or to accept.</summary>
public class ZarnIDPopupAgreement : ZarnIDBasePopup
{
    /// <summary>Runs when a link is tapped that is no web address, with its name and text.</summary>
    public static Action<string, string>? OnClickLinkFallback;

    /// <summary>Runs when the player accepts. The pop-up itself doesn't store the consent.</summary>
    public Action<AgreementType>? OnTapAgreeCallback;

    /// <summary>Runs when the player declines, before the game quits.</summary>
    public Action<AgreementType>? OnTapDisAgreeCallback;

    /// <summary>The single button for reading.</summary>
    [Stored] public WorldObject ConfirmBtn;

    [Stored] public Text? ConfirmBtnText;

    /// <summary>The two buttons for accepting and declining.</summary>
    [Stored] public WorldObject AgreementBtns;

    [Stored] public Text? AgreeBtnText;
    [Stored] public Text? DisagreeBtnText;
    [Stored] public Text Title;
    [Stored] public ZarnIDLongText Content;
    [Stored] public ScrollRect? ScrollView;

    /// <summary>The parent of the pictures for each language.</summary>
    [Stored] public WorldObject? ImageIcon;

    public AgreementType AgreementType { get; private set; }

    /// <summary>Decodes a link's name. Web addresses are stored as Base64, because link names can't contain a colon; other texts stay as they are.</summary>
    public static string FromBase64String(string txt)
    {
        try
        {
            return Encoding.UTF8.GetString(Convert.FromBase64String(txt));
        }
        catch (FormatException)
        {
            return txt;
        }
    }

    /// <summary>Shows an agreement with the buttons for consent. <see cref="ShowAgreeBtns"/> can switch to reading.</summary>
    public void ShowText(AgreementType agreementType, string title, string content)
    {
        AgreementType = agreementType;
        ShowAgreeBtns(NeedsConsent);
        Title.text = title;
        SetContent(content);
    }

    public void ShowAgreeBtns(bool showAgreeBtns)
    {
        AgreementBtns.SetActive(showAgreeBtns);
        ConfirmBtn.SetActive(!showAgreeBtns);
    }

    public void SetContent(string content)
    {
        if (ScrollView.Exists()) ScrollView.VerticalNormalizedPosition = 1;
        Content.SetText(content);
    }

    [PublicApi]
    public void SetupIcon(SystemLanguage language) => ImageIcon.OrNull()?.GetComponent<ZarnIDI18NImageBinding>().OrNull()?.SetImage(language);

    public void OnTapConfirm() => Close();

    public void OnTapAgree()
    {
        Close();
        OnTapAgreeCallback?.Invoke(AgreementType);
    }

    /// <summary>Declines the agreement and quits the game.</summary>
    public void OnTapReject()
    {
        Close();
        OnTapDisAgreeCallback?.Invoke(AgreementType);
        if (!NeedsConsent) return;
        UserAgreementMgr.UserAgreed = false;
        ZarnApplication.Quit();
    }

    protected override void OnCreated() => Content.OnHrefClick = OnClickLink;

    bool NeedsConsent => AgreementType is AgreementType.Common or AgreementType.Agreement or AgreementType.Privacy;

    static void OnClickLink(string clickArgs, string text)
    {
        if (string.IsNullOrEmpty(clickArgs)) return;
        var address = FromBase64String(clickArgs);
        if (address.StartsWith("http://", StringComparison.Ordinal) || address.StartsWith("https://", StringComparison.Ordinal))
        {
            ZarnApplication.OpenURL(address);
            return;
        }

        Log.Info($"clickArgs: {clickArgs} text: {text}");
        OnClickLinkFallback?.Invoke(clickArgs, text);
    }

    [ResetState]
    static void Reset() => OnClickLinkFallback = null;
}
