namespace UIBinding;

/// <summary>Shows a team's badge: an emblem on a background.</summary>
public class VistaTeamAvatarBinding : LayeredPictureBinding
{
    [Stored] public Image? Team_B;
    [Stored] public Image? Team_F;

    protected override (Image?, Image?) Layers => (Team_B, Team_F);

    /// <summary>Splits the value into two ids with one or two digits each.</summary>
    public static void ParseAvatar(string value, out string backIndex, out string frontIndex) =>
        (backIndex, frontIndex) = value.Length switch { 2 => ($"0{value[0]}", $"0{value[1]}"), 4 => (value[..2], value[2..]), _ => ("01", "01") };

    protected override void ApplyNewValue(string nv)
    {
        ParseAvatar(nv, out var back, out var front);
        if (nv != "") TryShow($"Team_B_{back}", $"Team_F_{front}");
    }
}
