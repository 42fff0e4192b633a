/*
 * Sets three boxes in a row before a camera with a bloom component, each spinning and glinting in
 * its own colour. Build does it all once.
 */
using Zarn;

namespace Gallery.Widgets;

public sealed class BloomScene : GalleryScene
{
    public override string Title => "Bloom over spinning boxes whose emission pulses";

    public override void Build()
    {
        var camera = AddCamera(new Vector3(0, 2, -6), Vector3.Zero);
        (camera.ClearMode, camera.BackgroundColor) = (ClearMode.Color, Palette.Get("shade"));
        var bloom = camera.WorldObject.AddComponent<UIBloom>();
        (bloom.intensity, bloom.threshold) = (2.5f, 0.5f);
        // The index places the boxes at x = -3, 0 and 3.
        foreach (var (i, color) in new[] { new Color(1, 0.03f, 0), new Color(0, 0.15f, 1), new Color(0.03f, 1, 0) }.Index())
        {
            var box = AddMesh(Meshes.Box(new Vector3(1.4f)), new Material { Color = Palette.Get("track") }, new Vector3(i * 3 - 3, 0, 0)).WorldObject;
            box.AddComponent<PlaneSpin>();
            // Colour and brightness are set before StartGlinting, so that the glinting begins with
            // them.
            var glint = box.AddComponent<Tarsel_Glinting>();
            (glint.color, glint.maxBrightness) = (color, 0.5f);
            glint.StartGlinting();
        }
    }
}
