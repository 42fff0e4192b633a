namespace Zarn;

/// <summary>Enlarges buttons about their pivot on touch screens, where a thumb has to find them.</summary>
public class TouchScale : SceneBehaviour
{
    [Stored] public float Scale = 1.6f;

    protected override void OnEnabled() => Transform.LocalScale = new Vector3(Host.IsDesktop ? 1 : Scale);
}
