namespace OrrinEngine;

/// <summary>Objects to copy: see <see cref="TreeReader"/>.</summary>
sealed class TemplateReader() : AssetReader<WorldObject>(".json")
{
    protected override WorldObject Read(AssetFile file) => TreeReader.ReadTemplate(file);
}
