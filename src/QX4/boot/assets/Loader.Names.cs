/*
 * Builds full asset keys from short names and loads what they stand for. Methods that go through
 * LoadAsset add a handle, which keeps the asset until CloseHandles; those that go through Read,
 * such as the ones for sounds, scripts, languages and fonts, add none. Names of sprites, textures
 * and plane parts are put in upper case, while others are used as given, so their case must match
 * the key. A changed prefix must also be changed in the package.
 */
namespace Zarn;

public static partial class Loader
{
    [KeptState("Only names.")]
    static readonly Dictionary<string, string> clipKeys = [];

    /// <summary>Loads a sprite. A missing one is logged, except for team badges, which may lack a picture.</summary>
    public static Sprite? SpriteLoader(string? path)
    {
        // An image without a name is a normal case and must not be logged as a missing asset.
        if (string.IsNullOrEmpty(path)) return null;
        // Tested on the name as given, before SpriteKey changes its case, so "team_f_71_3" does
        // not count as a badge. For a badge, LoadAsset first asks whether the key exists and
        // returns null if it doesn't.
        var isBadge = path.StartsWith("Team_F_71_", StringComparison.Ordinal) || path.StartsWith("Team_B_71_", StringComparison.Ordinal);
        return LoadAsset<Sprite>(SpriteKey(path), logError: !isBadge);
    }

    /// <summary>
    /// Unlike SpriteLoader, it makes no exception for badges and does not accept null.
    /// </summary>
    public static Sprite? ShadowSpriteLoader(string path) => LoadAsset<Sprite>(SpriteKey(path));

    public static Texture? TextureLoader(string? path) => string.IsNullOrEmpty(path) ? null : LoadAsset<Texture>(TextureKey(path));

    /// <summary>
    /// This one name gives null without a lookup, so nothing is logged for it.
    /// </summary>
    public static Texture2D? PlaneDisplayTextureLoader(string path) => path == "Plane_0" ? null : LoadAsset<Texture2D>(TextureKey(path));

    public static Texture2D? PlaneDashboardTextureLoader(string path) => LoadAsset<Texture2D>(TextureKey(path));

    public static WorldObject? UIPrefabLoader(string path) => LuaUIPrefabLoader(path);

    /// <summary>
    /// The player's own team and the other team share one prefab: "TeamOtherTeamInfo" loads
    /// "ui_prefab_TeamTeamInfo". Other names are used unchanged.
    /// </summary>
    public static WorldObject? LuaUIPrefabLoader(string path) => LoadAsset<WorldObject>("ui_prefab_" + path switch
    {
        "TeamMyTeamInfo" or "TeamOtherTeamInfo" => "TeamTeamInfo",
        "Team_MyTeamInfo" or "Team_OtherTeamInfo" => "Team_TeamInfo",
        _ => path,
    });

    /// <param name="path">A full key.</param>
    public static WorldObject? PrefabLoader(string path) => LoadAsset<WorldObject>(path);

    /// <summary>
    /// The invariant culture keeps the key independent of the device's language; Turkish rules, for
    /// example, would turn "i" into a dotted capital that matches no key.
    /// </summary>
    public static WorldObject? PlayerPlanePrefabLoader(string path) => LoadAsset<WorldObject>("plane_prefab_" + path.ToUpperInvariant());

    public static WorldObject? OtherPlanePrefabLoader(string path) => PlayerPlanePrefabLoader(path);

    /// <summary>
    /// With logError false, a caller can try whether a plane has this model: a missing one gives
    /// null before any load is started.
    /// </summary>
    public static WorldObject? PlaneLod1Loader(string path, bool logError = true) =>
        LoadAsset<WorldObject>("plane_model_lod1_" + path.ToUpperInvariant(), logError);

    public static WorldObject? PlaneLod2Loader(string path, bool logError = true) =>
        LoadAsset<WorldObject>("plane_model_lod2_" + path.ToUpperInvariant(), logError);

    public static WorldObject? PlaneWingLoader(string path) => LoadAsset<WorldObject>("plane_wing_" + path.ToUpperInvariant());

    public static WorldObject? MissilePrefabLoader(string path) => LoadAsset<WorldObject>("missile_prefab_" + path);

    public static WorldObject? GameEctPrefabLoader(string path) => LoadAsset<WorldObject>("game_etc_" + path);

    public static WorldObject? ExplosionLoader(string name) => LoadAsset<WorldObject>("explosion_prefab_" + name);

    public static WorldObject? MapPrefabLoader(string path) => LoadAsset<WorldObject>("map_prefab_" + path);

    public static WorldObject? ParticlePrefabLoader(string path) => LoadAsset<WorldObject>("particle_prefab_" + path);

    /// <summary>
    /// The quality is part of the key: "f1" gives "plane_material_hd_F1", or "plane_material_sd_F1"
    /// without high quality.
    /// </summary>
    public static Material? PlaneMaterialLoader(string path, bool highQualityTexture = true) =>
        LoadAsset<Material>($"plane_material_{(highQualityTexture ? "hd" : "sd")}_{path.ToUpperInvariant()}");

    public static Material? GlassMaterialLoader(string path, bool inHangar) =>
        LoadAsset<Material>((inHangar ? "glass_hangar_" : "glass_scene_") + path.ToUpperInvariant());

    public static Material? CabinMaterialLoader(string path) => LoadAsset<Material>("cabin_material_" + path);

    public static Material? WorldWarMaterialLoader(string path) => LoadAsset<Material>("world_war_material_" + path);

    public static AnimationClip? AnimationClipLoader(string clipName) => LoadAsset<AnimationClip>("animation_" + clipName);

    public static TextAsset? AudioConfigLoader() => LoadAsset<TextAsset>("audio_AudioConfig");

    public static AudioClip? AudioClipLoader(string? path)
    {
        if (string.IsNullOrEmpty(path)) return null;
        if (!clipKeys.TryGetValue(path, out var key)) clipKeys[path] = key = "audio_" + path; // warnings sound often, and must not allocate
        // Read adds no handle. LoadAsset adds one per call, so the list would grow with every
        // sound played.
        return Read<AudioClip>(key);
    }

    public static TextAsset? ConfigLoader(string? path) => string.IsNullOrEmpty(path) ? null : LoadAsset<TextAsset>("config_" + path);

    public static DataAsset? ScriptableConfigLoader(string path) => LoadAsset<DataAsset>("config_" + path);

    /// <summary>
    /// For callers that know the type only at run time. The result has the base type, so they must
    /// cast it.
    /// </summary>
    public static EngineObject? ScriptableConfigLoader(string path, Type type) => LoadAsset("config_" + path, type);

    public static T? ScriptableConfigLoader<T>(string path, bool logError = true) where T : DataAsset => LoadAsset<T>("config_" + path, logError);

    /// <summary>The original size of a texture before it was packed; zero if it is unknown.</summary>
    public static Vector2 TextureSizeLoader(string path) =>
        LoadAsset<TextureOriginalSizeData>("config_TextureOriginalSizeData").OrNull()?.GetSize(path) ?? Vector2.Zero;

    /// <summary>Loads the source of a script module; null if the package has none with that name.</summary>
    public static byte[]? LuaLoader(string fileName)
    {
        var key = fileName + ".lua";
        // Checked first, because a module that the package lacks is an expected answer here and
        // not a failed load. The name "core.QX4GameRuntime" leads to the key
        // "core.QX4GameRuntime.lua".
        return HasAsset(key) ? Read<TextAsset>(key).OrNull()?.Bytes : null;
    }

    /// <param name="path">A language's name: "English".</param>
    public static Language? LanguageLoader(string path) => Read<Language>("language_" + path).OrNull()?.WithFeatureTexts();

    public static Font? FontLoader(string name) => Read<Font>("ui_font_" + name);

    /// <summary>Loads the word filter of a region's chat.</summary>
    public static TextAsset? LoadFilterWords(string region) => Read<TextAsset>("FilterWords_" + region);

    /// <summary>
    /// Shared by the sprite loaders, so that a name leads to the same key in both: "Coin" gives
    /// "ui_sprite_COIN".
    /// </summary>
    static string SpriteKey(string path) => "ui_sprite_" + path.ToUpperInvariant();

    static string TextureKey(string path) => "ui_texture_" + path.ToUpperInvariant();
}
