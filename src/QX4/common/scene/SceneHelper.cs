public static class SceneHelper
{
    const string SignInScene = "Level1";
    internal const string LoadingScene = "Level3";

    public static bool IsSceneLoaded(string sceneName) => Scenes.Find(sceneName) != null;

    /// <summary>True while the sign-in or loading scene is loaded.</summary>
    public static bool IsLoadingSceneExist() => IsSceneLoaded(SignInScene) || IsSceneLoaded(LoadingScene);
}
