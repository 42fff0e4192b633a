namespace OrrinEngine;

/// <summary>A picture that is asked for as a material is the coat of a model.</summary>
sealed class CoatReader() : AssetReader<Material>(".jpg")
{
    protected override Material Read(AssetFile file) => ModelShader.MakeCoat(ModelShader.ReadCoat(file.ReadBytes(), file.Name));
}
