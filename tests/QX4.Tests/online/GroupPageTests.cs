using Servers.Sdk;
using UIBinding;
using Zarn;

namespace QX4.Tests.Online;

/// <summary>The pages for groups and teams, on servers that fail.</summary>
public sealed class GroupPageTests : GroupFixture
{
    public GroupPageTests()
    {
        TextBinding.I18NModifier = LanguageManager.GetValue;
        new WorldObject("Language").AddComponent<LanguageManager>().LoadLanguage();
        // An unanswered call gives up after half a second, which leaves room for many attempts
        // within the 20 seconds of the loops below.
        RealtimeMgr.AnswerSeconds = 0.5f;
    }

    /// <summary>Whatever goes wrong, the player can go on and in the end has his group.</summary>
    [Theory]
    [InlineData("createGroup", "silent")]
    [InlineData("createGroup", "garbage")]
    [InlineData("createGroup", "lost")]
    [InlineData("createGroup", "closed")]
    [InlineData("createGroup", "refused")]
    [InlineData("SubscribeGroup", "silent")]
    [InlineData("BroadcastToChannel", "garbage")]
    public void AFaultOfTheServerLeavesTheGroupPageUsable(string command, string how)
    {
        LogIn();
        Accounts.Faults.Next(command, FaultOf(how));
        Run("luaPageMgr:ShowPopPage('GroupPage')");
        for (var end = DateTime.UtcNow.AddSeconds(20); !GroupMgr.Inst.InGroup; Idle(100))
        {
            Assert.True(DateTime.UtcNow < end, "No group could be founded.");
            Press("GroupPage", "FoundGroup");
        }

        // Founding may still be finishing when InGroup turns true, so Leave is pressed only once
        // input is enabled and the model allows going.
        Until(() => PageHelperProxy.InputEnabled && (bool)Run("return luaPageMgr:GetPage('GroupPage').model.CanGo == true")!);
        Press("GroupPage", "Leave");
        Until(() => !GroupMgr.Inst.InGroup);
    }

    [Theory]
    [InlineData("TeamLogic:ListTeams", "garbage")]
    [InlineData("TeamLogic:CreateTeam", "garbage")]
    [InlineData("TeamLogic:CreateTeam", "refused")]
    [InlineData("TeamLogic:CreateTeam", "lost")]
    public void AFaultOfTheServerLeavesTheTeamPageUsable(string method, string how)
    {
        LogIn();
        Accounts.Faults.Next(method, FaultOf(how));
        Run("luaPageMgr:ShowPopPage('TeamPage')");
        // A team id of 0 means no team.
        for (var end = DateTime.UtcNow.AddSeconds(20); ProfileProxyCache.TeamProfile_TeamId == 0; Idle(100))
        {
            Assert.True(DateTime.UtcNow < end, "No team could be founded.");
            // The name is set before each press, so that a round does not depend on what a failed
            // attempt left in the field.
            Run("luaPageMgr:GetPage('TeamPage').model.NewName = 'Owls'");
            Press("TeamPage", "Found");
        }

        Until(() => (bool)Run("return luaPageMgr:GetPage('TeamPage').model.CanAsk == true")!);
    }

    /// <summary>
    /// "refused" has no arm of its own and is served by the default one.
    /// </summary>
    static Fault FaultOf(string how) => how switch
    {
        "silent" => new Fault.NoAnswer(),
        "garbage" => new Fault.Garbage(),
        "lost" => new Fault.DoneButNotAnswered(),
        "closed" => new Fault.Status(1011),
        _ => new Fault.Refuse(ErrorCode.PermissionDenied),
    };

    static void Press(string page, string button) => Run($"luaPageMgr:GetPage('{page}').Host:Part('{button}', CS.OrrinEngine.Button):OnSubmit()");
}
