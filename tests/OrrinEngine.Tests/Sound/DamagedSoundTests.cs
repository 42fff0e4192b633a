namespace OrrinEngine.Tests;

public sealed class DamagedSoundTests : ContentFixture
{
    [Theory]
    [InlineData("changed byte", "checksum")]
    [InlineData("cut inside a page", "cut short")]
    [InlineData("cut between pages", "cut short")]
    public void DamagedDataNeverReachesTheDecoder(string damage, string mistake)
    {
        var bytes = File.ReadAllBytes(Path.Combine(ContentFolder.Package, "audio", "music_battle.ogg"));
        if (damage == "changed byte") bytes[169] = 0x78; // crashes the decoder
        else bytes = bytes[..(damage == "cut inside a page" ? bytes.Length - 1 : bytes.AsSpan().LastIndexOf("OggS"u8))];
        File.WriteAllBytes(Path.Combine(Folder, "music.ogg"), bytes);

        var found = ContentCheck.Find("package", ContentList.OfFolder(Folder));
        Assert.Contains(mistake, Assert.Single(found).ToString());
    }
}
