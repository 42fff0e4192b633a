/*
 * Turns a FogParam into global shader values and a lookup texture. On start the map's distances
 * replace the stored ones, then UpdateForParam makes the settings current, switches the haze and
 * publishes the table. The static switches work without an instance, because they read the shared
 * current settings. Whoever changes FogParam later has to call UpdateForParam again.
 */
namespace Zarn;

/// <summary>Sets the haze of the battle's map for all shaders.</summary>
public class GlobalFogControl : SceneBehaviour
{
    const int Columns = 256;

    static readonly PropertyId dynamicTextureId = "_DynamicTexture";
    static readonly PropertyId fogStartId = "_FogStart";
    static readonly PropertyId fogEndId = "_FogEnd";
    static readonly PropertyId skyboxColorId = "_SkyboxColor";

    /// <summary>
    /// The settings that Switch applies; defaults until a control has published its own.
    /// </summary>
    static FogParam current = new();

    [Stored] public bool FogEnabled = true;

    [Stored] public FogParam FogParam = new();

    /// <summary>By distance: the lower row is the fog's colour, the upper one has its share in green and the water's opacity in blue.</summary>
    Texture2D? dynamicTexture;

    /// <summary>Shows the map's haze.</summary>
    public static void EnableFog() => Switch(isOn: true);

    /// <summary>Removes the haze.</summary>
    [PublicApi]
    public static void DisableFog() => Switch(isOn: false);

    /// <summary>Applies changed values.</summary>
    public void UpdateForParam()
    {
        // Must come before Switch, which reads the current settings and not this object's field.
        current = FogParam;
        Switch(FogEnabled);
        Publish(FogParam, DrawTable());
    }

    protected override void OnStart()
    {
        FogEnabled = QualityController.FogEnable();
        var map = CfgDataCollection.GetTerrainCfgData().GetConfig(BattleContext.TerrainName);
        // Maps with fewer than two fog values keep the stored distances.
        if (map.Fog is [var start, var end, ..]) (FogParam.FogStartDistance, FogParam.FogEndDistance) = (start, end);
        UpdateForParam();
    }

    /// <summary>Removes the haze, because the next scene has its own.</summary>
    protected override void OnDestroyed()
    {
        if (!dynamicTexture.Exists()) return;
        // If another control has published its table in the meantime, its haze must stay, so only
        // this object's own table is withdrawn.
        if (Shader.Globals.GetTexture(dynamicTextureId).OrNull() == dynamicTexture)
        {
            Reset();
            Publish(new FogParam { FogStartDistance = 0, FogEndDistance = 0 }, null);
        }

        Engine.DestroyNow(dynamicTexture);
    }

    static void Switch(bool isOn)
    {
        Shader.SetGlobalKeyword("FOG_OFF", !isOn);
        Shader.SetGlobalKeyword("FOG_ON", isOn);
        // With the default distances this is 7000 + 0.243 * 35000 = 15505 metres; 0 goes with haze
        // that is off.
        Lighting.HazeDistance = isOn ? current.HazeDistance : 0;
        Lighting.Haze = isOn ? new HazeLook(current.FogColor, current.MixCure) : HazeLook.Clear;
    }

    static void Publish(FogParam fog, Texture2D? table)
    {
        Shader.Globals.SetTexture(dynamicTextureId, table);
        Shader.Globals.SetFloat(fogStartId, fog.FogStartDistance);
        Shader.Globals.SetFloat(fogEndId, fog.FogEndDistance);
        Shader.Globals.SetColor(skyboxColorId, fog.SkyboxColor);
    }

    Texture2D DrawTable()
    {
        // The texture is created once and redrawn in place, so later updates don't leave old ones
        // behind.
        if (!dynamicTexture.Exists()) dynamicTexture = new Texture2D(Columns, 2) { Name = "Fog", Wrap = TextureWrap.Clamp };
        for (var x = 0; x < Columns; x++)
        {
            // Dividing by 255 makes the last column exactly 1, the end distance; column 51 is 0.2.
            var way = x / (Columns - 1f);
            dynamicTexture[x, 0] = FogParam.FogColor.Evaluate(way).WithAlpha(1);
            dynamicTexture[x, 1] = new Color(1, FogParam.MixCure.Evaluate(way), FogParam.WaterAlphaCure.Evaluate(way));
        }

        dynamicTexture.MarkChanged();
        return dynamicTexture;
    }

    [ResetState]
    static void Reset() => current = new FogParam();
}
