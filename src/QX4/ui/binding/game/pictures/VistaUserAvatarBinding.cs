using Zarn;

namespace UIBinding;

/// <summary>Shows a player's avatar in its frame.</summary>
public class VistaUserAvatarBinding : LayeredPictureBinding
{
    /// <summary>The id of the first avatar, and of no frame.</summary>
    const string DefaultId = "1001";

    [Stored] public Image? Avatar;
    [Stored] public Image? AvatarBox;

    protected override (Image?, Image?) Layers => (AvatarBox, Avatar);

    /// <summary>Splits the value: four characters are an avatar, eight are a frame and an avatar.</summary>
    /// <param name="backIndex">The index of the frame.</param>
    /// <param name="frontIndex">The index of the avatar.</param>
    public static void ParseAvatar(string value, out string backIndex, out string frontIndex) =>
        (backIndex, frontIndex) = value.Length switch { 4 => (DefaultId, value), 8 => (value[..4], value[4..]), _ => (DefaultId, DefaultId) };

    protected override void ApplyNewValue(string nv)
    {
        ParseAvatar(nv, out var frame, out var avatar);
        if (nv != "" && TryShow($"Avatar_Box_{frame}", UIDataUtils.GetAvatarSprite(avatar))) AvatarBox!.Enabled = frame != DefaultId;
    }
}
