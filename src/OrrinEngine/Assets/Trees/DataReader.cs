namespace OrrinEngine;

/// <summary>Any asset whose file names its class in "is" and sets its stored members.</summary>
sealed class DataReader() : AssetReader<EngineObject>(".json")
{
    protected override EngineObject Read(AssetFile file) => ReadData(file);

    public static EngineObject ReadData(AssetFile file)
    {
        var reading = new FileReading(file);
        var className = reading.Root["is"]?.Text ?? throw new FormatException("\"is\" is missing: it names the asset's class.");
        var asset = (EngineObject)ObjectFactory.Create(ClassNames.Find(className, typeof(EngineObject)));
        new ValueReader(reading, _ => null).Fill(asset, reading.Root, "is");
        return asset;
    }
}
