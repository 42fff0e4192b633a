namespace Servers;

/// <summary>A file that comes no faster than a bad connection would bring it.</summary>
sealed class SlowFile(string path, int bytesPerSecond) : FileStream(path, FileMode.Open, FileAccess.Read, FileShare.Read)
{
    public override async ValueTask<int> ReadAsync(Memory<byte> buffer, CancellationToken cancellation = default)
    {
        var length = await base.ReadAsync(buffer, cancellation);
        await Task.Delay(TimeSpan.FromSeconds((double)length / bytesPerSecond), cancellation);
        return length;
    }
}
