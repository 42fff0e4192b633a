/*
 * Damages a real Ogg file in four ways and expects the content check to report each with exactly
 * one finding. The changed bytes go into the fixture's folder, so the package itself stays as it
 * is.
 */
using System.Buffers.Binary;

namespace OrrinEngine.Tests;

public sealed class DamagedSoundTests : ContentFixture
{
    const int SecondPage = 58;

    [Theory]
    [InlineData("changed byte", "checksum")]
    [InlineData("changed byte, right checksum", "comment header")]
    [InlineData("cut inside a page", "cut short")]
    [InlineData("cut between pages", "cut short")]
    public void DamagedDataNeverReachesTheDecoder(string damage, string mistake)
    {
        var bytes = File.ReadAllBytes(Path.Combine(ContentFolder.Package, "audio", "music_battle.ogg"));
        if (damage.StartsWith("changed byte")) bytes[169] = 0x78; // crashes the decoder
        else bytes = bytes[..(damage == "cut inside a page" ? bytes.Length - 1 : bytes.AsSpan().LastIndexOf("OggS"u8))];
        if (damage.EndsWith("right checksum"))
        {
            // The search starts four bytes in to skip this page's own "OggS", and adding 4 back
            // gives the page's full length. With its checksum renewed, the damage must be found by
            // the header check instead.
            var page = bytes.AsSpan(SecondPage, bytes.AsSpan(SecondPage + 4).IndexOf("OggS"u8) + 4);
            BinaryPrimitives.WriteUInt32LittleEndian(page[22..], OggPages.ChecksumOf(page));
        }

        File.WriteAllBytes(Path.Combine(Folder, "music.ogg"), bytes);

        var found = ContentCheck.Find("package", ContentList.OfFolder(Folder));
        Assert.Contains(mistake, Assert.Single(found).ToString());
    }
}
