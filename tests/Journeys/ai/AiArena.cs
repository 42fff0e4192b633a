using Nexo;
using Zarn;

namespace QX4.Tests.Battle;

/// <summary>A real offline battle over the mountains, stepped by hand, in which only AI planes fly.</summary>
static class AiArena
{
    public const float FrameSeconds = 1 / 60f;

    // The pilots of levels 1, 5 and 10.
    public const int Novice = 20001;
    public const int Regular = 20007;
    public const int Ace = 20012;

    const float StartRadius = 2200;
    const float RespawnSeconds = 3;

    static readonly int[] team = [20003, 20005, 20008, 20011];
    static readonly Vector3 mountains = new(600, 0, 3000);

    /// <summary>Starts the game afresh and loads the battle. The player's plane is switched off.</summary>
    public static void Open()
    {
        Boot("require('battle.Flight').begin(CS.Zarn.QX4.GameMode.SURVIVAL, 'Mountains')");
        Engine.StepFor(4);
        BattleContext.Player!.SetActive(false);
    }

    /// <summary>Starts the game afresh, without its first pages, and waits for the battle that the script opens.</summary>
    public static void Boot(string script)
    {
        Engine.Reset();
        var settings = new WorldObject("Settings");
        settings.AddComponent<LanguageManager>().LoadLanguage();
        Engine.Keep(settings);
        new WorldObject().AddComponent<NexoPlugin>().WorldObject.AddComponent<NexoPluginServer>();
        PageMgr.PageLoader = Loader.UIPrefabLoader;
        LunoEnvManager.Inst.Init();
        LunoEnvManager.Inst.Env.Run(script);
        Player.Play(Player.Until(() => Player.IsInBattle, 60));
    }

    /// <summary>Two equal teams of mixed levels. A plane that is lost is replaced.</summary>
    public static AiBattleReport TeamFight(int seed, float seconds, int planesPerSide = 4, Action? afterFrame = null)
    {
        Begin(seed);
        using var report = new AiBattleReport();
        var seats = new (UnitManager? Unit, float DueTime)[2 * planesPerSide];
        while (report.Seconds < seconds)
        {
            for (var i = 0; i < seats.Length; i++)
            {
                var camp = i % 2 == 0 ? Camp.Red : Camp.Blue;
                if (seats[i].Unit.Exists())
                    seats[i].DueTime = report.Seconds + RespawnSeconds;
                else if (report.Seconds >= seats[i].DueTime)
                    seats[i].Unit = Spawn(team[i / 2 % team.Length], camp, (camp == Camp.Red ? 90 : 270) + Rng.Range(-40f, 40f));
            }

            report.Step();
            afterFrame?.Invoke();
        }

        return report;
    }

    /// <summary>One plane a side, until one is lost or the time is up.</summary>
    public static AiBattleReport Duel(int seed, int redAiId, int blueAiId, float hpScale = 1, float damageScale = 1, float seconds = 240, Action? afterFrame = null)
    {
        Begin(seed);
        using var report = new AiBattleReport();
        var bearing = Rng.Range(0f, 360f);
        Spawn(redAiId, Camp.Red, bearing, hpScale, damageScale);
        Spawn(blueAiId, Camp.Blue, bearing + Rng.Range(120f, 240f), hpScale, damageScale);
        while (report.Seconds < seconds && report.Losses.Count == 0)
        {
            report.Step();
            afterFrame?.Invoke();
        }

        return report;
    }

    /// <summary>Adds a plane on a circle around the mountains, heading for the middle.</summary>
    public static UnitManager Spawn(int aiId, Camp camp, float bearing, float hpScale = 1, float damageScale = 1)
    {
        var position = mountains + AIUtils.Yaw(Vector3.UnitZ, bearing) * StartRadius;
        position.Y = MathF.Max(1200, Landscape.Current!.SurfaceAt(position.X, position.Z) + 600) + Rng.Range(0f, 300f);
        return Spawn(aiId, camp, position, bearing + 180, hpScale, damageScale);
    }

    public static UnitManager Spawn(int aiId, Camp camp, Vector3 position, float heading, float hpScale = 1, float damageScale = 1)
    {
        LunoEnvManager.Inst.Env.Run(FormattableString.Invariant($$"""
            require('battle.NpcPlane').create {
                aiId = {{aiId}}, camp = {{(int)camp}}, heading = {{heading}}, hpScale = {{hpScale}}, damageScale = {{damageScale}},
                position = CS.System.Numerics.Vector3({{position.X}}, {{position.Y}}, {{position.Z}}),
            }
            """));
        return BattleContext.GetAllUnits()[^1];
    }

    /// <summary>Empties the sky and seeds the random numbers.</summary>
    public static void Begin(int seed)
    {
        foreach (var brain in BattleContext.AiPlaneEntityList.ToArray()) brain.Unit.DestroyUnit();
        BattleContext.ResetAllMissile();
        Engine.StepFor(3); // bullets and flares burn out
        Rng.Seed(seed);
    }
}
