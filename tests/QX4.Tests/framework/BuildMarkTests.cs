/*
 * Covers three small helpers: the on-screen mark of a test device, the table of original texture
 * sizes, and the play tags made from player ids. The device test follows one static state through
 * several steps, so the order of its calls matters, while the other two tests are independent.
 */
using Zarn;

namespace QX4.Tests;

public class BuildMarkTests
{
    [Fact]
    public void AMarkedDeviceSaysSoUntilToldOtherwise()
    {
        Engine.Reset();
        Engine.Step();
        Assert.False(TestDevice.IsTestDevice);
        Assert.Null(WorldObject.FindComponent<Text>());

        // The file's presence is the mark, as its content is empty. It takes effect at the next
        // Check, and the label appears or goes with an engine step.
        LocalFiles.WriteText("test.test", "");
        TestDevice.Check();
        Engine.Step();
        Assert.Equal("测试设备", WorldObject.FindComponent<Text>()!.text);
        TestDevice.HideTestDeviceShown = true;
        Engine.Step();
        Assert.Null(WorldObject.FindComponent<Text>());

        TestDevice.IsTestDevice = false;
        // Setting the property must also undo the mark on disk, otherwise this second Check would
        // switch it on again.
        TestDevice.Check();
        Assert.False(TestDevice.IsTestDevice);
    }

    [Fact]
    public void SizesAreKnownByNameInAnyCase()
    {
        using var log = new LogCapture();
        var sizes = new TextureOriginalSizeData();
        // One side of 100 is enough, as 100 x 10 is kept. The 99 x 99 texture is refused with an
        // error, and its size then reads as zero, like that of an unknown name.
        sizes.Add("Icon_A", new Vector2(100, 10));
        sizes.Add("small", new Vector2(99, 99));
        Assert.Equal((new Vector2(100, 10), Vector2.Zero), (sizes.GetSize("icon_a"), sizes.GetSize("small")));
        Assert.Equal("Error: small小图不要加进来", Assert.Single(log.Lines));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(7)]
    [InlineData(123456789)]
    [InlineData(int.MaxValue)]
    public void APlayTagLeadsBackToItsPlayer(int id)
    {
        var tag = TagUtils.Encode(id);
        Assert.Matches("^[A-Z]{9,10}$", tag);
        Assert.Equal(id, TagUtils.Decode(tag));
        // Neighbouring ids must already differ in the first letter of their tags. Id 0 has no
        // predecessor and is left out.
        if (id > 0) Assert.NotEqual(tag[0], TagUtils.Encode(id - 1)[0]);
    }
}
