namespace Zarn;

/// <summary>Colours of engines and smoke. Text keys are names of <see cref="PlaneNature"/>.</summary>
public class AppearanceData : DataAsset
{
    [Stored]
    public StringColorDictionary EngineColor = new()
    {
        [nameof(PlaneNature.Agility)] = UIDataUtils.ConvertColor(38.6f, 85.2f, 131.3f, 90),
        [nameof(PlaneNature.Defense)] = UIDataUtils.ConvertColor(183.8f, 124, 68.9f, 70),
        [nameof(PlaneNature.Attack)] = UIDataUtils.ConvertColor(211.9f, 74.6f, 51.4f, 80),
        [nameof(PlaneNature.Blance)] = UIDataUtils.ConvertColor(195, 108, 193, 80),
    };

    /// <summary>Opacity of the engine's glow, from idle to full power.</summary>
    [Stored]
    public StringVector2Dictionary EngineAlpha = new()
    {
        [nameof(PlaneNature.Agility)] = new Vector2(40, 140) * UIDataUtils.CX,
        [nameof(PlaneNature.Defense)] = new Vector2(40, 140) * UIDataUtils.CX,
        [nameof(PlaneNature.Attack)] = new Vector2(40, 140) * UIDataUtils.CX,
        [nameof(PlaneNature.Blance)] = new Vector2(40, 140) * UIDataUtils.CX,
    };

    /// <summary>Smoke colours by id. 0 is used for unknown ids.</summary>
    [Stored]
    public IntColorDictionary ColorSmokeColor = new()
    {
        [0] = Smoke(140, 188, 102),
        [1] = Smoke(230, 230, 25),
        [2] = Smoke(20, 230, 20),
        [3] = Smoke(95, 159, 159),
        [4] = Smoke(0, 102, 255),
        [5] = Smoke(128, 128, 128),
        [6] = Smoke(15, 15, 15),
        [7] = Smoke(234, 234, 234),
        [8] = Smoke(128, 64, 0),
        [9] = Smoke(240, 23, 23),
        [10] = Smoke(255, 102, 0),
        [11] = Smoke(153, 50, 205),
        [12] = Smoke(215, 112, 112),
    };

    [Stored]
    public StringColorArrayDictionary ColorAnim = new()
    {
        [nameof(PlaneNature.Agility)] = Shades(UIDataUtils.ConvertColor(180, 180, 180, 86), UIDataUtils.ConvertColor(188, 188, 188, 115)),
        [nameof(PlaneNature.Defense)] = Shades(UIDataUtils.ConvertColor(180, 180, 180, 86), UIDataUtils.ConvertColor(188, 188, 188, 115)),
        [nameof(PlaneNature.Attack)] = Shades(UIDataUtils.ConvertColor(180, 180, 180, 86), UIDataUtils.ConvertColor(188, 188, 188, 115)),
        [nameof(PlaneNature.Blance)] = Shades(UIDataUtils.ConvertColor(62, 163, 234, 86), UIDataUtils.ConvertColor(105, 167, 219, 115)),
    };

    static Color Smoke(float r, float g, float b) => UIDataUtils.ConvertColor(r, g, b, 102);

    /// <summary>The five shades of an appearance. The first two are given; the last three are the same greys for all.</summary>
    static Color[] Shades(Color first, Color second) =>
        [first, second, UIDataUtils.ConvertColor(188, 188, 188, 43), UIDataUtils.ConvertColor(188, 188, 188, 37), UIDataUtils.ConvertColor(188, 188, 188, 41)];
}
