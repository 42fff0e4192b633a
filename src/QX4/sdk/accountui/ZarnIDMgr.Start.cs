using System.Collections;
using Zarn.Varnel;

namespace Zarn.ZarnID;

// Start-up.
public static partial class ZarnIDMgr
{
    const float MaxSecondsToManager = 10;

    static bool initialized;

    /// <summary>Starts the account centre: stores the build's identity and features, waits for the SDK manager and loads the texts.</summary>
    /// <remarks>A later call updates identity, offers and language only. After a failure the next call tries again.</remarks>
    /// <param name="fallbackFont">Replaces the font of all labels.</param>
    /// <param name="varnelCallback">Gets every message that the native SDK sends unasked, beside those who listen already.</param>
    /// <exception cref="TimeoutException">The scene has no SDK manager.</exception>
    public static async Task Init(
        string gameSymbol, string channelId, string gameVersion, bool supportPhoneNumberLogin, bool supportPhoneNumberRegister, bool supportGuestLogin,
        bool agreementVisibleOnLogin, string deviceId, SystemLanguage currentLanguage, Font? fallbackFont, Action? onClickPrivacyPolicy,
        Action? onClickUserAgreement, Action<VarnelBindingHelper.CallbackData>? varnelCallback)
    {
        DeviceId = deviceId;
        GameSymbol = gameSymbol;
        ChannelId = channelId;
        GameVersion = gameVersion;
        (SupportPhoneNumberRegister, SupportPhoneNumberLogin) = (supportPhoneNumberRegister, supportPhoneNumberRegister || supportPhoneNumberLogin);
        (SupportGuestLogin, AgreementVisibleOnLogin) = (supportGuestLogin, agreementVisibleOnLogin);
        Log.Logger.Debug(
            "ZarnIDMgr Init GameSymbol:{GameSymbol} ChannelId:{ChannelId} Version:{Version} DeviceId:{DeviceId}", GameSymbol, ChannelId, GameVersion, DeviceId);

        if (!initialized)
        {
            if (fallbackFont.Exists()) ZarnIDAppearanceController.FallbackFont = fallbackFont;
            (OnClickPrivacyPolicy, OnClickUserAgreement) = (onClickPrivacyPolicy, onClickUserAgreement);
            var manager = await WaitForManager();
            manager.InitSDK(channelId, gameVersion, null);
            VarnelBindingHelper.CallbackAction += varnelCallback;
            initialized = true;
            Log.Info("ZarnIDMgr Init Success");
        }

        await LoadLanguage(currentLanguage);
    }

    /// <summary>Runs <see cref="Init"/> as a routine.</summary>
    /// <inheritdoc cref="Init"/>
    [PublicApi]
    public static IEnumerator Init_Coroutine(
        string gameSymbol, string channelId, string gameVersion, bool supportPhoneNumberLogin, bool supportPhoneNumberRegister, bool supportGuestLogin,
        bool agreementVisibleOnLogin, string deviceId, SystemLanguage currentLanguage, Font? fallbackFont, Action? onClickPrivacyPolicy,
        Action? onClickUserAgreement, Action<VarnelBindingHelper.CallbackData>? varnelCallback)
    {
        yield return Init(
            gameSymbol, channelId, gameVersion, supportPhoneNumberLogin, supportPhoneNumberRegister, supportGuestLogin, agreementVisibleOnLogin, deviceId,
            currentLanguage, fallbackFont, onClickPrivacyPolicy, onClickUserAgreement, varnelCallback);
    }

    public static async Task LoadLanguage(SystemLanguage currentLanguage)
    {
        if (currentLanguage == LanguageMgr.CurrentLanguage) return;
        var texts = await Loader.LoadZarnIDAssetAsync<TextAsset>($"{currentLanguage}", releaseAfterLoad: true);
        if (!texts.Exists()) throw new FileNotFoundException($"The account centre has no texts in {currentLanguage}.");
        LanguageMgr.LoadLanguage(currentLanguage, texts.Text);
    }

    static async Task<VarnelMgr> WaitForManager()
    {
        var end = Time.RealSinceStartup + MaxSecondsToManager;
        while (!VarnelMgr.Exist())
        {
            if (Time.RealSinceStartup > end) throw new TimeoutException("The scene has no VarnelMgr, so nobody can sign in.");
            await Frames.Next();
        }

        await VarnelMgr.Inst!.Initialize();
        return VarnelMgr.Inst;
    }

    [ResetState]
    static void ResetStart() => initialized = false;
}
