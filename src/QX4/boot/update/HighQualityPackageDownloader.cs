namespace Zarn;

/// <summary>Downloads high-resolution textures of planes while the game is running.</summary>
public sealed class HighQualityPackageDownloader : MonoSingletonAC<HighQualityPackageDownloader>
{
    const string Tag = "HighQuality";
    const int Parallel = 10;
    const int Retries = 3;
    const int ResumeThreshold = 5000; // bytes; larger files go on where they stopped
    const float MostWhileLoading = 0.99f;

    PackageDownloader? downloader;

    /// <summary>True if all of them are on the device, or if there are none.</summary>
    public bool HasHighQualityPackage { get; private set; }

    /// <summary>Bytes that were missing at the game's start.</summary>
    public long TotalSize { get; private set; }

    /// <summary>Bytes downloaded so far.</summary>
    public long DownloadSize { get; private set; }

    /// <summary>Bytes per second.</summary>
    public float DownloadSpeed { get; private set; }

    public bool Downloading { get; private set; }

    /// <summary>Progress from 0 to 1. It reaches 1 only when everything is on the device.</summary>
    public float Progress => HasHighQualityPackage ? 1 : TotalSize == 0 ? 0 : Math.Clamp((float)DownloadSize / TotalSize, 0, MostWhileLoading);

    /// <summary>True on a mobile network, where data may cost the player money.</summary>
    [PublicApi] public bool IsCarrierData => Host.Reachability == Reachability.CarrierData;

    [PublicApi]
    public void DownloadHighQualityPackage()
    {
        if (!Downloading) Download().Forget();
    }

    public void StopDownload()
    {
        if (Downloading) downloader?.Cancel();
    }

    protected override void Construct()
    {
        Engine.Keep(WorldObject);
        WorldObject.Name = nameof(HighQualityPackageDownloader);
        PackageDownloader.ResumeThreshold = ResumeThreshold;
        HasHighQualityPackage = ResourcePackageUtils.DefaultPackage.WithTag(Tag).All(static file => file.IsHere);
        if (!HasHighQualityPackage) TotalSize = CreateDownloader().TotalBytes;
    }

    protected override void Release() => StopDownload();

    async Task Download()
    {
        Downloading = true;
        try
        {
            var speed = new SpeedMeter();
            downloader = CreateDownloader();
            downloader.Progressed += (_, _, _, bytes) => (DownloadSize, DownloadSpeed) = (bytes, (float)speed.Measure(bytes));
            await downloader.Run();
            HasHighQualityPackage = true;
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }
        finally
        {
            Downloading = false;
        }
    }

    static PackageDownloader CreateDownloader() => ResourcePackageUtils.DefaultPackage.CreateDownloader(Tag, Parallel, Retries);
}
