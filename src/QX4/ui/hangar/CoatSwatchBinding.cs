using UIBinding;

namespace Zarn;

/// <summary>Shows the paint of a coat, by its id, in the raw image on its object.</summary>
public class CoatSwatchBinding : NumericBinding
{
    RawImage? swatch;

    protected override void FindWidgets() => FindWidget(ref swatch);

    protected override void ApplyNewValue(double coatId)
    {
        var planes = CfgDataCollection.GetPlaneMiscCfgData();
        if (!swatch.Exists() || !planes.HasCoat((int)coatId)) return;
        swatch.Texture = Loader.PlaneMaterialLoader(planes.GetPlaneMaterialName((int)coatId), highQualityTexture: false).OrNull()?.Texture;
    }
}
