using Zarn.Varnel;

namespace Zarn.ZarnID;

/// <summary>Hides the lines of the personal data that this build or account doesn't have.</summary>
public class SettingAccountInfo : SceneBehaviour
{
    [Stored] public WorldObject UserNameObj;
    [Stored] public WorldObject PhoneNumberObj;
    [Stored] public WorldObject EmailObj;
    [Stored] public WorldObject RealNameObj;

    protected override void OnCreated()
    {
        PhoneNumberObj.SetActive(ZarnIDMgr.SupportPhoneNumberLogin || ZarnIDMgr.SupportPhoneNumberRegister);
        RealNameObj.SetActive(Utils.RealNameVisible && VarnelAccountMgr.GetAccountPhoneOrEmail() != null);
    }
}
