/*
 * Builds fonts from .ttf assets; the Font constructor throws on invalid data.
 */
namespace OrrinEngine;

sealed class FontReader() : AssetReader<Font>(".ttf")
{
    protected override Font Read(AssetFile file) => new(file.ReadBytes(), file.Name);
}
