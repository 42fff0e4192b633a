namespace OrrinEngine;

sealed class LandscapeReader() : AssetReader<LandscapeShape>(".land")
{
    protected override LandscapeShape Read(AssetFile file)
    {
        using var stream = file.Open();
        return LandscapeShape.Read(stream);
    }
}
