namespace Zarn;

/// <summary>Chooses the picture behind the sign-in and loading screens. China has its own where the build brings one.</summary>
public sealed class GameLoadingBKGBinding : SceneBehaviour
{
    const string SignIn = "Sign_In_2580X1536";
    const string SignInForChina = "Sign_In_2580X1536_CN";
    const string Loading = "Loading/Loading_2580X1536";
    const string LoadingForChina = "Loading/Loading_2580X1536_CN";

    [Stored] public RawImage? BKG;

    protected override void OnCreated()
    {
        if (!BKG.Exists()) return;
        var isChina = GameConfigExtensions.IsChinaRegion();
        BKG.Texture = Scenes.Active.Name == "Level1"
            ? Loader.TextureLoader(isChina && Assets.Has($"ui_texture_{SignInForChina}") ? SignInForChina : SignIn)
            : Assets.BuiltIn<Texture>(isChina && Assets.HasBuiltIn(LoadingForChina) ? LoadingForChina : Loading);
    }
}
