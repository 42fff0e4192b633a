namespace Zarn;

/// <summary>The HUD's sprites by name. They are cached, so that accessing them every frame allocates nothing.</summary>
public static class HudSprites
{
    static readonly Dictionary<string, Sprite?> loaded = [];

    public static Sprite? Get(string name) => loaded.GetValueOrDefault(name).OrNull() ?? (loaded[name] = Loader.SpriteLoader(name));

    /// <summary>Shows a sprite at its original size. An empty name hides the image.</summary>
    public static void ShowSprite(this Image image, string? name)
    {
        image.Enabled = !string.IsNullOrEmpty(name);
        if (!image.Enabled || Get(name!) is var sprite && image.Sprite == sprite) return;
        image.Sprite = sprite;
        image.SetNativeSize();
    }

    /// <summary>The name of the arrow sprite for a side.</summary>
    public static string ArrowOf(bool isMate) => isMate ? "Radar_Teammate" : "Radar_Enemy";

    /// <summary>The name of the icon background for a side.</summary>
    public static string BadgeOf(bool isMate) => isMate ? "Radar_Teammate_2" : "Radar_Enemy_2";

    public static bool IsDarkBoss(this UnitManager unit) => unit.Action is AIPlaneAction plane && AICfg.IsDarkBossPlane(plane.AiID, unit.UnitFlag);

    public static bool IsBattery(this UnitManager unit) => unit.UnitType is UnitType.CannonBattery or UnitType.MissileBattery;

    [ResetState]
    static void Reset() => loaded.Clear();
}
