/*
 * Turns a picture file into a sprite of its whole texture, with border and resolution looked up by
 * file key in a JSON table. The parsed table is static and shared by later reads until a different
 * source asset is loaded.
 */
namespace OrrinEngine;

/// <summary>Makes a sprite of any picture. The table "ui_sprites" knows the borders and resolutions of those that have their own.</summary>
sealed class SpriteReader() : AssetReader<Sprite>(".png", ".jpg")
{
    const string Table = "ui_sprites";

    [KeptState("Read again when its source asset changes.")]
    static TextAsset? tableSource;

    [KeptState("Read again when its source asset changes.")]
    static Dictionary<string, Entry> table = [];

    sealed record Entry(float Border, float PixelsPerUnit = 100);

    protected override Sprite Read(AssetFile file)
    {
        // A picture without an entry gets no border and 100 pixels per unit.
        var entry = ReadTable().GetValueOrDefault(file.Key) ?? new Entry(0);
        return new Sprite(Texture2D.Read(file.ReadBytes(), file.Name), border: new Vector4(entry.Border), pixelsPerUnit: entry.PixelsPerUnit);
    }

    static Dictionary<string, Entry> ReadTable()
    {
        var source = Assets.Has(Table) ? Assets.Load<TextAsset>(Table).Asset : null;
        if (source == tableSource) return table;
        tableSource = source;
        return table = source.Exists() ? Json.To<Dictionary<string, Entry>>(source.Text) ?? [] : [];
    }
}
