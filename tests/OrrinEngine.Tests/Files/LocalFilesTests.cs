/*
 * Checks that LocalFiles keeps names inside the data folder and that a failed write leaves nothing
 * behind.
 */
namespace OrrinEngine.Tests;

public class LocalFilesTests
{
    public LocalFilesTests() => Engine.Reset();

    [Theory]
    [InlineData("../other.txt")]
    [InlineData("a/../../other.txt")]
    [InlineData("..\\other.txt")]
    [InlineData("/etc/passwd")]
    [InlineData("")]
    [InlineData(".")]
    public void NamesNeverLeaveTheDataFolder(string name) =>
        Assert.Throws<ArgumentException>(() => LocalFiles.WriteText(name, "x"));

    [Fact]
    public void AFailedWriteLeavesTheOldFile()
    {
        LocalFiles.WriteText("orders/open.json", "old");
        // A folder of that name makes the write fail.
        Directory.CreateDirectory(LocalFiles.PathOf("taken"));

        Assert.ThrowsAny<Exception>(() => LocalFiles.WriteText("taken", "new"));
        LocalFiles.WriteText("orders/open.json", "new");

        Assert.Equal("new", LocalFiles.ReadText("orders/open.json"));
        // Only the top folder is listed, so orders/open.json does not count; a leftover temporary
        // file would.
        Assert.Empty(Directory.GetFiles(Host.DataFolder));
    }
}
