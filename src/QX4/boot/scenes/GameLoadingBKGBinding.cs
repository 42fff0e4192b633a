namespace Zarn;

/// <summary>Chooses the picture behind the sign-in and loading screens.</summary>
public sealed class GameLoadingBKGBinding : SceneBehaviour
{
    [Stored] public RawImage? BKG;

    protected override void OnCreated()
    {
        if (!BKG.Exists()) return;
        var region = GameConfigExtensions.IsChinaRegion() ? "_CN" : "";
        BKG.Texture = Scenes.Active.Name == "Level1"
            ? Loader.TextureLoader($"Sign_In_2580X1536{region}")
            : Assets.BuiltIn<Texture>($"Loading/Loading_2580X1536{region}");
    }
}
