/*
 * Checks how a screen's resolution becomes the canvas size, and that ScreenHelper converts points
 * between screen and canvas both ways.
 */
namespace QX4.Tests.UI;

public class ScreenTests
{
    /// <summary>
    /// A 2048 by 1536 screen is narrower than 16 to 9, so the width is held at 1920 and the height
    /// becomes 1536 * 1920 / 2048 = 1440.
    /// </summary>
    [Theory]
    [InlineData(1920, 1080, 1920, 1080)]
    [InlineData(2340, 1080, 2340, 1080)]
    [InlineData(2048, 1536, 1920, 1440)]
    public void TheCanvasKeepsItsWidthUpTo16To9AndItsHeightBeyond(int width, int height, float activeWidth, float activeHeight)
    {
        Engine.Reset();
        Screen.SetResolution(width, height);
        var canvas = new WorldObject("Canvas").AddComponent<Canvas>();
        canvas.Mode = CanvasMode.Overlay;
        canvas.WorldObject.AddComponent<CanvasScaler>();
        canvas.WorldObject.AddComponent<CanvasScalerController>();
        var helper = canvas.WorldObject.AddComponent<ScreenHelper>();

        Assert.Equal((activeWidth, activeHeight), (CanvasScalerController.ActiveWidth, CanvasScalerController.ActiveHeight));
        Assert.Equal(activeHeight, helper.UISize.Y, 0.1f);
        Assert.Equal(Vector2.Zero, helper.ScreenToUISpace(Screen.Size / 2));
        Assert.Equal(new Vector2(7, 9), helper.ScreenToUISpace(helper.UIToScreenSpace(new Vector2(7, 9))));
    }
}
