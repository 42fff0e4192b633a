namespace Zarn;

/// <summary>Keeps the sky centred on the camera, at the map's height. At high altitudes the sky rises too, but less than the camera.</summary>
[ExecutionOrder(StepOrder.Camera + 50)]
public class SkyBoxController : SceneBehaviour
{
    const float RisesFrom = 1500; // metres
    const float RisingShare = 0.7f;

    /// <summary>A second sky that mirrors the first one below it.</summary>
    [Stored] public Transform? Skybox2;

    float offset;

    /// <summary>Sets the sky's height for the map, which is found by the scene's name.</summary>
    public void RefreshSkyOffsetValue()
    {
        var terrain = Enum.TryParse<TerrainName>(WorldObject.Scene?.Name, out var named) ? named : BattleContext.TerrainName;
        offset = CfgDataCollection.GetTerrainCfgData().GetConfig(terrain).SkyBoxOffset;
    }

    public void Refresh()
    {
        if (EffectView.Camera.OrNull() is not { } camera) return;
        var eye = camera.Transform.Position;
        var height = offset + MathF.Max(eye.Y - RisesFrom, 0) * RisingShare;
        Transform.Position = eye with { Y = height };
        if (Skybox2.Exists()) Skybox2.Position = Skybox2.Position with { Y = -height };
    }

    protected override void OnStart()
    {
        RefreshSkyOffsetValue();
        Refresh();
    }

    protected override void OnLateUpdate() => Refresh();
}
