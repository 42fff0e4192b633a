using System.Text.RegularExpressions;
using Zarn.Varnel;

namespace Zarn.ZarnID;

/// <summary>The form in which the player proves a real name with the number of a Chinese identity card.</summary>
public partial class SettingSetRealName : SceneBehaviour
{
    const int IdentityCardLength = 18;

    [Stored] public new InputField Name;
    [Stored] public InputField IdNum;

    /// <summary>Runs after a success with the name and the number as returned by the server.</summary>
    public Action<string?, string?>? OnSuccess;

    bool requesting;

    /// <summary>Checks the format of an identity card number, but not its check digit.</summary>
    public static Regex IdentityCardRegex18 => IdentityCard();

    public void OnTapOK()
    {
        if (Name.Text == "" || IdNum.Text == "") ZarnIDBasePage.ShowTips(LanguageMgr.GetValue(ZarnIDLanguageKey.身份信息不能为空));
        else if (IdNum.Text.Length < IdentityCardLength || !IdentityCardRegex18.IsMatch(IdNum.Text)) ZarnIDBasePage.ShowTips(LanguageMgr.GetValue(ZarnIDLanguageKey.身份证号码不合法));
        else if (!requesting) Verify(Name.Text, IdNum.Text).Forget();
    }

    protected override void OnEnabled() => Name.Text = IdNum.Text = "";

    async Task Verify(string name, string number)
    {
        requesting = true;
        var result = await VarnelMgr.Inst!.RealNameVerify(name, number).OrFailure();
        requesting = false;
        if (this.IsGone()) return;
        if (!result.Successful)
        {
            ZarnIDBasePage.ErrTips(result);
            return;
        }

        OnSuccess?.Invoke(result.Data?.RealName, result.Data?.IdentityCard);
        ZarnIDBasePage.ShowTips(LanguageMgr.GetValue(ZarnIDLanguageKey.实名认证成功));
    }

    [GeneratedRegex(@"^([1-6][1-9]|50)\d{4}(18|19|20)\d{2}((0[1-9])|10|11|12)(([0-2][1-9])|10|20|30|31)\d{3}[0-9Xx]$")]
    private static partial Regex IdentityCard();
}
