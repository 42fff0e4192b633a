namespace Zarn;

/// <summary>Selects the background of the sign-in and loading screens. China has its own, if the build contains one.</summary>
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

    /// <summary>Loads the loading screen's picture ahead of time and keeps it, because it would otherwise appear too late.</summary>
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
