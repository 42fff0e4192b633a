using System.Globalization;

namespace Zarn;

// the badges that players stick on their planes
public partial class PlaneMaterialLoader
{
    const string BadgePrefix = "decal_";

    static readonly PropertyId baseMap = "_BaseMap";
    static readonly PropertyId scaleOf = "_Scale";
    static readonly PropertyId spinEuler = "_SpinEuler";
    static readonly PropertyId flipOf = "_Flip";

    public List<MeshRenderer> BadgeRenderers { get; } = [];

    /// <summary>Which badge a plane wears at each place, as its player's client tells. A text that can't be read hides them all.</summary>
    public static Dictionary<int, BadgeData> ReadBadges(string? badgeJson)
    {
        var badges = new Dictionary<int, BadgeData>();
        foreach (var (key, text) in Json.Parse(badgeJson) as Dictionary<string, object?> ?? [])
            if (int.TryParse(key, CultureInfo.InvariantCulture, out var slot) && slot > 0)
                badges[slot] = BadgeData.FromString(text as string);

        return badges;
    }

    /// <summary>How much of the badge's place its picture takes: the larger the number, the smaller the picture.</summary>
    /// <param name="scale">From 1 to 3, the largest.</param>
    public static float ShaderScale(int scale) => scale == 2 ? 1.5f : 4 - scale;

    public void LoadBadge(string? badgeJson)
    {
        var badges = ReadBadges(badgeJson);
        foreach (var renderer in BadgeRenderers)
        {
            var badge = badges.GetValueOrDefault(SlotOf(renderer.Name));
            Show(renderer, badge.badgeId, badge.Scale, badge.euler, badge.flip);
        }
    }

    /// <param name="badgeId">Below 1 for none.</param>
    public void SetBadge(int slotId, int badgeId, int scale, int euler, bool flip)
    {
        var renderer = BadgeRenderers.Find(badge => SlotOf(badge.Name) == slotId);
        if (renderer.Exists()) Show(renderer, badgeId, scale, euler, flip);
    }

    public void DisableAllBadge()
    {
        foreach (var renderer in BadgeRenderers)
            if (renderer.Exists())
                renderer.Enabled = false;
    }

    /// <summary>The number after the first "_"; 0 is no place.</summary>
    static int SlotOf(string name) =>
        name.Split('_') is [_, var number, ..] && int.TryParse(number, CultureInfo.InvariantCulture, out var slot) ? slot : 0;

    static void Show(MeshRenderer renderer, int badgeId, int scale, int euler, bool flip)
    {
        var picture = badgeId > 0 ? Loader.PlaneDisplayTextureLoader(UIDataUtils.GetBadgeIcon(badgeId)) : null;
        renderer.Enabled = picture.Exists();
        if (!renderer.Enabled) return;
        var material = BadgeShader.MakeMaterial();
        material.SetTexture(baseMap, picture);
        material.SetFloat(scaleOf, ShaderScale(scale));
        material.SetFloat(spinEuler, euler);
        material.SetFloat(flipOf, flip ? 1 : 0);
        renderer.SharedMaterial = material;
    }
}
