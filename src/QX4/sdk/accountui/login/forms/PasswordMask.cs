namespace Zarn.ZarnID;

/// <summary>The eye beside a password field.</summary>
static class PasswordMask
{
    /// <param name="sprites">The eye while the password is hidden, and while it is shown.</param>
    public static void Toggle(InputField field, Image eye, Sprite[] sprites)
    {
        field.ContentType = field.ContentType == ContentType.Password ? ContentType.Standard : ContentType.Password;
        eye.Sprite = sprites[field.ContentType == ContentType.Password ? 0 : 1];
    }
}
