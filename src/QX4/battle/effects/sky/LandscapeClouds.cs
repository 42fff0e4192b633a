namespace Zarn;

/// <summary>Puts a cloud below its object for each of those whose shadows lie on the landscape.</summary>
public class LandscapeClouds : SceneBehaviour
{
    /// <summary>A template with a <see cref="CloudSprite"/>.</summary>
    [Stored] public WorldObject Cloud;

    protected override void OnCreated()
    {
        if (Landscape.Current.OrNull() is not { } landscape) return;
        foreach (var cloud in landscape.Shape.Clouds) Engine.Instantiate(Cloud, Transform).GetComponent<CloudSprite>()!.Show(cloud);
    }
}
