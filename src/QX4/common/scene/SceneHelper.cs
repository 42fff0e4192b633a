public static class SceneHelper
{
    const string SignInScene = "Level1";
    internal const string LoadingScene = "Level3";

    public static bool IsSceneLoaded(string sceneName) => Scenes.Find(sceneName) != null;

    /// <summary>True until the player has come from the sign-in to the hangar.</summary>
    internal static bool IsSigningIn => Scenes.Active.Name == SignInScene;

    /// <summary>True while the sign-in or loading scene is loaded.</summary>
    public static bool IsLoadingSceneExist() => IsSceneLoaded(SignInScene) || IsSceneLoaded(LoadingScene);
}
