namespace Zarn;

/// <summary>Fetches the finer pictures of planes while the game goes on.</summary>
public sealed class HighQualityPackageDownloader : MonoSingletonAC<HighQualityPackageDownloader>
{
    const string Tag = "HighQuality";
    const int Parallel = 10;
    const int Retries = 3;
    const int ResumeThreshold = 5000; // bytes; larger files go on where they stopped
    const float MostWhileLoading = 0.99f;

    PackageDownloader? _downloader;

    /// <summary>All of it is on the device, or there is none.</summary>
    public bool HasHighQualityPackage { get; private set; }

    /// <summary>Bytes that were missing when the game started.</summary>
    public long TotalSize { get; private set; }

    /// <summary>Bytes done.</summary>
    public long DownloadSize { get; private set; }

    /// <summary>Bytes a second.</summary>
    public float DownloadSpeed { get; private set; }

    public bool Downloading { get; private set; }

    /// <summary>From 0 to 1, which it reaches when everything is there.</summary>
    public float Progress => HasHighQualityPackage ? 1 : TotalSize == 0 ? 0 : Math.Clamp((float)DownloadSize / TotalSize, 0, MostWhileLoading);

    /// <summary>The player may pay for each byte.</summary>
    public bool IsCarrierData => Host.Reachability == Reachability.CarrierData;

    public void DownloadHighQualityPackage()
    {
        if (!Downloading) Download().Forget();
    }

    public void StopDownload()
    {
        if (Downloading) _downloader?.Cancel();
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
            _downloader = CreateDownloader();
            _downloader.Progressed += (_, _, _, bytes) => (DownloadSize, DownloadSpeed) = (bytes, (float)speed.Measure(bytes));
            await _downloader.Run();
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
