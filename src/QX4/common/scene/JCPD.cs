using System.Collections;

/// <summary>The scene of plane clusters: shows their page, which scripts make, and lets go of the loading scene.</summary>
public class JCPD : SceneBehaviour
{
    /// <summary>Pages of this scene hang below it.</summary>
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
