public static class SceneHelper
{
    const string SignInScene = "Level1";
    internal const string LoadingScene = "Level3";

    public static bool IsSceneLoaded(string sceneName) => Scenes.Find(sceneName) != null;

    /// <summary>True while the sign-in or the loading scene is there.</summary>
    public static bool IsLoadingSceneExist() => IsSceneLoaded(SignInScene) || IsSceneLoaded(LoadingScene);
}
