namespace Zarn;

/// <summary>Creates a cloud below its object for each one whose shadow is baked into the landscape.</summary>
public class LandscapeClouds : SceneBehaviour
{
    /// <summary>The template of a cloud, with a <see cref="CloudSprite"/>.</summary>
    [Stored] public WorldObject Cloud;

    protected override void OnCreated()
    {
        if (Landscape.Current.OrNull() is not { } landscape) return;
        foreach (var cloud in landscape.Shape.Clouds) Engine.Instantiate(Cloud, Transform).GetComponent<CloudSprite>()!.Show(cloud);
    }
}
