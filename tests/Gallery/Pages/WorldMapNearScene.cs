namespace Gallery.Pages;

public sealed class WorldMapNearScene() : WorldMapScene("A city of the world map from near", level: 0, x: 28, y: 2)
{
    /// <summary>A transport flies by the server's clock.</summary>
    public override float Tolerance => 0.012f;
}
