using Zarn.ZarnID;

namespace Restless;

/// <summary>Takes a player through the account centre as a guest.</summary>
static class SignIn
{
    /// <summary>False if none of its pages is open.</summary>
    public static bool Advance(Hands hands)
    {
        if (WorldObject.FindComponent<ZarnIDMessageBox>().OrNull() is { } box)
        {
            hands.Remember("closes the account centre's message");
            box.OnTapCancel();
            return true;
        }

        if (WorldObject.FindComponent<PasswordLogin>().OrNull() is not { WorldObject.ActiveInScene: true } form) return false;
        hands.Remember("signs in as a guest");
        UserAgreementMgr.LoginAgreed = true;
        form.OnTapGuestLogin();
        return true;
    }
}
