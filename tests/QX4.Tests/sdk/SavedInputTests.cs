using Zarn;
using Zarn.Varnel;
using Zarn.ZarnID;
using InputType = Zarn.ZarnID.InputType;

namespace QX4.Tests.Sdk;

public sealed class SavedInputTests
{
    public SavedInputTests() => Engine.Reset();

    [Fact]
    public void TenAccountsAreKeptTheLatestFirstAndEachOnce()
    {
        var changes = 0;
        ZarnIDMgr.OnSavedAccountsChanged += () => changes++;
        for (var i = 0; i <= 10; i++) ZarnIDMgr.SaveInputTypeValue(InputType.Email, $"{i}");
        ZarnIDMgr.SaveInputTypeValue(InputType.Email, "5");
        ZarnIDMgr.DeleteSavedAccount(InputType.Email, 1);
        Assert.Equal(["5", "9", "8", "7", "6", "4", "3", "2", "1"], ZarnIDMgr.GetSavedAccounts(InputType.Email));
        Assert.Equal((13, 0), (changes, ZarnIDMgr.GetSavedAccounts(InputType.PhoneNum).Count));
    }

    [Fact]
    public void AnUnreadableListIsEmpty()
    {
        ZarnPrefs.SetString("ZarnID_Email_Accounts", "{]");
        Assert.Empty(ZarnIDMgr.GetSavedAccounts(InputType.Email));
    }

    [Fact]
    public void WithoutPhoneNumbersTheInputIsAnEmailAddress()
    {
        ZarnIDMgr.SaveInputType(InputType.PhoneNum);
        ZarnIDMgr.SetDefaultInputType(InputType.Email);
        Assert.Equal(1, ZarnIDMgr.GetSavedInputType());
        ZarnIDMgr.SupportPhoneNumberRegister = true;
        Assert.Equal(0, ZarnIDMgr.GetSavedInputType());
    }

    [Theory]
    [InlineData("harmony", AccountType.Huawei)]
    [InlineData("Huawei", AccountType.Unknown)]
    [InlineData("official", AccountType.Unknown)]
    public void AChannelHasItsAccountType(string channel, AccountType type) => Assert.Equal(type, ZarnIDMgr.GetAccountTypeByChannelId(channel));
}
