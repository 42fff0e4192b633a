using Zarn.Varnel;

namespace Zarn.ZarnID;

/// <summary>An input for a phone number or an e-mail address, with a list of saved accounts.</summary>
/// <remarks>It is created before the form around it, which may then restrict it.</remarks>
[ExecutionOrder(StepOrder.First)]
public class InputTypeObject : SceneBehaviour
{
    [Stored] public InputField Email;

    /// <summary>The parent of the calling code and the number.</summary>
    [Stored] public RectTransform phone;

    [Stored] public InputField PhoneNum;
    [Stored] public CustomDropDown phoneCodeDropdown;
    [Stored] public Dropdown accountsDropdown;

    /// <summary>The selection of the type. Its options are text keys, in the order of <see cref="ZarnID.InputType"/>.</summary>
    [Stored] public Dropdown InputTypeDropDown;

    /// <summary>The icon that shows that the type can be changed.</summary>
    [Stored] public Image inputTypeSwitchImage;

    public Action<InputType>? OnInputTypeChanged;

    public InputType InputType { get; set; }

    /// <summary>The field for the selected type.</summary>
    public InputField Field => InputType == InputType.PhoneNum ? PhoneNum : Email;

    /// <summary>The message that asks the player to check the phone number or address.</summary>
    public static string GetHint(InputType type) =>
        LanguageMgr.GetValue(type == InputType.PhoneNum ? ZarnIDLanguageKey.检查手机号提示 : ZarnIDLanguageKey.检查邮箱提示);

    public void AllowOnlyEmail()
    {
        DisableInputTypeSwitch();
        SetInputType(InputType.Email);
    }

    public void DisableInputTypeSwitch()
    {
        InputTypeDropDown.Interactable = false;
        inputTypeSwitchImage.WorldObject.SetActive(false);
    }

    public void SetInputType(InputType inputType) => InputTypeDropDown.Value = (int)inputType;

    /// <summary>Applies the selected type.</summary>
    public void OnTapChangeInputType()
    {
        InputType = (InputType)InputTypeDropDown.Value;
        Email.WorldObject.SetActive(InputType == InputType.Email);
        phone.WorldObject.SetActive(InputType == InputType.PhoneNum);
        ZarnIDMgr.SaveInputType(InputType);
        UpdateAccounts();
        OnInputTypeChanged?.Invoke(InputType);
    }

    /// <summary>Lists the saved accounts of the selected type, and fills an empty field with the latest one.</summary>
    /// <remarks>While its field is empty it follows the choice made in another form, so that a new account can sign in at once.</remarks>
    public void UpdateAccounts()
    {
        if (Field.Text == "" && InputTypeDropDown.Interactable) InputTypeDropDown.Value = ZarnIDMgr.GetSavedInputType();
        var accounts = ZarnIDMgr.GetSavedAccounts(InputType);
        accountsDropdown.ClearOptions();
        accountsDropdown.AddOptions(accounts.Select(ShortForm));
        accountsDropdown.Interactable = accounts.Count > 0;
        if (accounts.Count > 0) UpdateInputValue(accounts[0], force: false);
        ResetAccountDropdown();
    }

    /// <param name="force">True replaces what the player has typed.</param>
    public void UpdateInputValue(string? val, bool force)
    {
        if (!force && !string.IsNullOrWhiteSpace(Field.Text)) return;
        if (InputType == InputType.Email)
        {
            Email.Text = val ?? "";
        }
        else if (PhoneNumberUtils.ParsePhoneNumber(val, out var countryCode, out var number))
        {
            PhoneNum.Text = number ?? "";
            phoneCodeDropdown.SetSelectedOption("", $"+{countryCode}");
        }
    }

    /// <summary>Clears the selection, so that the same saved account can be selected again.</summary>
    public void ResetAccountDropdown() => accountsDropdown.SetWithoutNotify(-1);

    /// <summary>The account in the server's format; null without a phone number.</summary>
    public string? GetInputValue(out InputType type)
    {
        type = InputType;
        return type switch
        {
            InputType.Email => Email.Text,
            InputType.PhoneNum => PhoneNum.Text == "" ? null : PhoneNumberUtils.GetFullPhoneNumber(GetCountryCode(), PhoneNum.Text),
            _ => throw new ArgumentOutOfRangeException(nameof(type), type, null),
        };
    }

    /// <summary>The account in the server's format. If it is invalid, a message is shown and the result is null.</summary>
    public string? GetCheckedValue(out InputType type)
    {
        var account = GetInputValue(out type);
        return (type == InputType.Email ? ZarnIDBasePage.CheckInputEmail(account) : ZarnIDBasePage.CheckInputPhone(account)) ? account : null;
    }

    public string? GetCountryCode() => InputType == InputType.PhoneNum
        ? ZarnIDBasePage.GetCallingCountryCode(phoneCodeDropdown)
        : throw new InvalidOperationException("Country code is only available for PhoneNum input type.");

    /// <summary>Uses the saved account that the player has selected.</summary>
    public void OnChangeAccount()
    {
        var accounts = ZarnIDMgr.GetSavedAccounts(InputType);
        if (accounts.ElementAtOrDefault(accountsDropdown.Value) is not { } account) return;
        UpdateInputValue(account, force: true);
        ResetAccountDropdown();
    }

    /// <summary>Deletes the saved account of a row in the open list. The rows are counted after their template.</summary>
    public void OnDeleteButton(RectTransform row)
    {
        ZarnIDMgr.DeleteSavedAccount(InputType, row.SiblingIndex - 1);
        accountsDropdown.Hide();
    }

    protected override void OnCreated()
    {
        ZarnIDMgr.OnSavedAccountsChanged += UpdateAccounts;
        ZarnIDBasePage.InitCustomDropDown(phoneCodeDropdown);
        foreach (var option in InputTypeDropDown.Options) option.Text = LanguageMgr.GetValue(option.Text);
        InputTypeDropDown.RefreshShownValue();
        InputTypeDropDown.OnValueChanged.AddListener(_ => OnTapChangeInputType());
        accountsDropdown.OnValueChanged.AddListener(_ => OnChangeAccount());
        InputTypeDropDown.Value = ZarnIDMgr.GetSavedInputType();
    }

    protected override void OnEnabled() => UpdateAccounts();

    protected override void OnDestroyed() => ZarnIDMgr.OnSavedAccountsChanged -= UpdateAccounts;

    static string ShortForm(string account) => PhoneNumberUtils.ParsePhoneNumber(account, out _, out var number) ? number! : account;
}
