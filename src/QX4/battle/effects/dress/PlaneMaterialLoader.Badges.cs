using System.Globalization;

namespace Zarn;

// the badges that players stick on their planes
public partial class PlaneMaterialLoader
{
    const string BadgePrefix = "decal_";

    static readonly PropertyId mainTexId = "_BaseMap";
    static readonly PropertyId scaleId = "_Scale";
    static readonly PropertyId spinEulerId = "_SpinEuler";
    static readonly PropertyId flipId = "_Flip";

    public List<MeshRenderer> BadgeRenderers { get; } = [];

    /// <summary>Reads a plane's badges by slot from the data of its player's client. An invalid text hides all badges.</summary>
    public static Dictionary<int, BadgeData> ReadBadges(string? badgeJson)
    {
        var badges = new Dictionary<int, BadgeData>();
        foreach (var (key, text) in Json.Parse(badgeJson) as Dictionary<string, object?> ?? [])
            if (int.TryParse(key, CultureInfo.InvariantCulture, out var slot) && slot > 0)
                badges[slot] = BadgeData.FromString(text as string);

        return badges;
    }

    /// <summary>The scale of a badge's texture coordinates in the shader: larger values make the picture smaller.</summary>
    /// <param name="scale">The badge's size, from 1 to 3.</param>
    public static float ShaderScale(int scale) => scale == 2 ? 1.5f : 4 - scale;

    /// <summary>Adds an empty badge for each unused slot, which removes an earlier badge there.</summary>
    public static void CheckBadgeInfo(Dictionary<int, BadgeData> badges)
    {
        for (var slot = 1; slot <= BadgeCfgData.MaxSlot; slot++) badges.TryAdd(slot, default);
    }

    public void LoadBadge(string? badgeJson)
    {
        var badges = ReadBadges(badgeJson);
        if (badges.Count == 0)
        {
            DisableAllBadge();
            return;
        }

        CheckBadgeInfo(badges);
        foreach (var (slot, badge) in badges) SetBadge(slot, badge.badgeId, badge.Scale, badge.euler, badge.flip);
    }

    /// <param name="badgeId">An id below 1, or one without a picture, removes the badge.</param>
    public void SetBadge(int slotId, int badgeId, int scale, int euler, bool flip)
    {
        if (GetTargetBadgeMeshRenderer(slotId).OrNull() is not { } renderer) return;
        var picture = badgeId > 0 ? Loader.PlaneDisplayTextureLoader(UIDataUtils.GetBadgeIcon(badgeId)) : null;
        renderer.Enabled = picture.Exists();
        if (!picture.Exists()) return;

        var material = renderer.SharedMaterial.OrNull() ?? (renderer.SharedMaterial = BadgeShader.MakeMaterial());
        material.SetTexture(mainTexId, picture);
        material.SetFloat(scaleId, ShaderScale(scale));
        material.SetFloat(spinEulerId, euler);
        material.SetFloat(flipId, flip ? 1 : 0);
    }

    /// <inheritdoc cref="SetBadge"/>
    [PublicApi]
    public void SetBadgeById(int slotId, int badgeId, int scale, int euler, bool flip) => SetBadge(slotId, badgeId, scale, euler, flip);

    public MeshRenderer? GetTargetBadgeMeshRenderer(int slotId) =>
        slotId > 0 ? BadgeRenderers.Find(badge => badge.Exists() && SlotOf(badge.Name) == slotId) : null;

    public void DisableAllBadge() => Disable(BadgeRenderers);

    static bool IsBadge(string name) => name.StartsWith(BadgePrefix, StringComparison.Ordinal);

    /// <summary>The number after the first "_" of a name; 0 stands for no place.</summary>
    static int SlotOf(string name) =>
        name.Split('_') is [_, var number, ..] && int.TryParse(number, CultureInfo.InvariantCulture, out var slot) ? slot : 0;
}
