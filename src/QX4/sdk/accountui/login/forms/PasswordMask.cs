namespace Zarn.ZarnID;

/// <summary>Switches between a hidden and a readable password.</summary>
static class PasswordMask
{
    /// <param name="sprites">The pictures of the eye while the password is hidden and while it is shown.</param>
    public static void Toggle(InputField field, Image eye, Sprite[] sprites)
    {
        field.ContentType = field.ContentType == ContentType.Password ? ContentType.Standard : ContentType.Password;
        eye.Sprite = sprites[field.ContentType == ContentType.Password ? 0 : 1];
    }
}
