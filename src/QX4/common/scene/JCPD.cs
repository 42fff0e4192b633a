using System.Collections;

/// <summary>The plane cluster scene: shows its page, which scripts create, and unloads the loading scene.</summary>
public class JCPD : SceneBehaviour
{
    /// <summary>The parent of this scene's pages.</summary>
    [Stored] public Transform? UIParent;

    public bool LoadingSceneUnloaded { get; private set; }

    protected override void OnStart() => StartRoutine(Begin());

    protected override void OnDestroyed()
    {
        if (LunoEnvManager.Exist) LunoEnvManager.Inst.Env.Run("require('zarn.LevelName') luaPageMgr:DestroyAllPageInLevel(LevelName.JCPD)");
    }

    IEnumerator Begin()
    {
        var env = LunoEnvManager.Inst.Env;
        env.Set("luaPageMgr.UIParent", UIParent);
        env.Run("require('page.PlaneClusterPage') luaPageMgr:ShowBasePage('PlaneClusterPage')");

        if (Scenes.Find(SceneHelper.LoadingScene) is { } loading)
        {
            Log.Info($"UnloadScene {SceneHelper.LoadingScene}");
            yield return Scenes.Unload(loading);
            yield return null;
        }

        LoadingSceneUnloaded = true;
    }
}
