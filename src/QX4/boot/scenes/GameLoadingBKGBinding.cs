namespace Zarn;

/// <summary>Chooses the picture behind the sign-in and loading screens. China has its own where the build brings one.</summary>
public sealed class GameLoadingBKGBinding : SceneBehaviour
{
    const string SignIn = "Sign_In_2580X1536";
    const string SignInForChina = "Sign_In_2580X1536_CN";
    const string Loading = "Loading/Loading_2580X1536";
    const string LoadingForChina = "Loading/Loading_2580X1536_CN";

    [Stored] public RawImage? BKG;

    static Texture? loadingPicture;

    static Texture? SignInPicture =>
        Loader.TextureLoader(GameConfigExtensions.IsChinaRegion() && Assets.Has($"ui_texture_{SignInForChina}") ? SignInForChina : SignIn);

    /// <summary>Begins to decode the loading picture, and keeps it: a page that had to load first would come too late.</summary>
    public static Texture? KeepLoadingPicture() =>
        loadingPicture = Assets.BuiltIn<Texture>(GameConfigExtensions.IsChinaRegion() && Assets.HasBuiltIn(LoadingForChina) ? LoadingForChina : Loading);

    protected override void OnCreated()
    {
        if (!BKG.Exists()) return;
        BKG.Texture = Scenes.Active.Name == "Level1" ? SignInPicture : KeepLoadingPicture();
        if (Scenes.Active.Name == "Level0") _ = SignInPicture; // it comes next
    }

    [ResetState]
    static void Reset() => loadingPicture = null;
}
