/*
 * Hands the bytes of PNG and JPEG assets to Texture2D.ReadAhead.
 */
namespace OrrinEngine;

sealed class TextureReader() : AssetReader<Texture2D>(".png", ".jpg")
{
    protected override Texture2D Read(AssetFile file) => Texture2D.ReadAhead(file.ReadBytes(), file.Name);
}
