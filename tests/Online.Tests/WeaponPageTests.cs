using Servers.Game;
using Servers.Sdk;
using UIBinding;
using Zarn;
using Zarn.QX4;

namespace QX4.Tests.Online;

/// <summary>Weapons for gold and diamonds, from the real client's page.</summary>
public sealed class WeaponPageTests : GroupFixture
{
    const string Unlock = "WeaponLogic:UnlockWeapon";

    static Button GoOn => ((LuaPage)PageMgr.GetExistedPage("WeaponPage")!).Find("GoOn").GetComponent<Button>()!;

    Player Buyer => Accounts.With(world => world.Players.Single());

    public enum Mishap { None, PressedTwice, AnswerLost, PageClosedAndPressedAgain }

    [Theory]
    [InlineData(Mishap.None)]
    [InlineData(Mishap.PressedTwice)]
    [InlineData(Mishap.AnswerLost)]
    [InlineData(Mishap.PageClosedAndPressedAgain)]
    public void AWeaponIsPaidForOnce(Mishap mishap)
    {
        (Buyer.Gold, Buyer.Diamond) = (5000, 200);
        Finish(AsyncJsonRPC.Request("UpdateUserProfile"));
        Show("Cannons[4]");
        var hold = new TaskCompletionSource();
        Accounts.Faults.Next(Unlock, mishap == Mishap.AnswerLost ? new Fault.DoneButNotAnswered() : new Fault.Delay(hold.Task));
        Press();
        Until(() => Accounts.Faults.HaveStruck(Unlock));
        if (mishap == Mishap.PressedTwice) Press();
        if (mishap == Mishap.PageClosedAndPressedAgain)
        {
            Run("luaPageMgr:Hide('WeaponPage')");
            Until(() => !PageMgr.IsPageActive("WeaponPage"));
            Show("Cannons[4]");
            Press();
        }

        hold.SetResult();
        Until(() => Cannon() == 24);
        Assert.Equal((3000, 200, 24), (Buyer.Gold, Buyer.Diamond, Assert.Single(Buyer.Weapons)));
        Assert.Equal(3000, ProfileProxyCache.UserProfile_Gold);
    }

    /// <summary>The server refuses a price that is not its own.</summary>
    [Fact]
    public void WhatAnAccountHasPaidForStaysWithIt()
    {
        (Buyer.Gold, Buyer.Diamond) = (5000, 200);
        Finish(AsyncJsonRPC.Request("UpdateUserProfile"));
        Show("Cannons[5]");
        Press();
        Until(() => Cannon() == 25);
        Assert.Equal((5000, 140), (Buyer.Gold, Buyer.Diamond));

        Identifys.SetUserToken(null, null);
        Run("UserProfile:Load()");
        Assert.Equal(21, Cannon());
    }

    /// <summary>A desktop has no other way to diamonds.</summary>
    [Fact]
    public void TheWelcomeMailPaysForTheCannonThatCostsDiamonds()
    {
        Finish(AsyncJsonRPC.Request("MailLogic:ReceiveSysMailReward", Assert.Single(Buyer.Mails).Id));
        Show("Cannons[5]");
        Press();
        Until(() => Cannon() == 25);
    }

    static void Show(string card)
    {
        Run($"luaPageMgr:ShowBasePage('WeaponPage') local page = luaPageMgr:GetPage('WeaponPage') page:Choose(page.model.{card})");
        Until(() => PageMgr.GetExistedPage("WeaponPage")!.IsFinishedBringIn);
    }

    static void Press()
    {
        GoOn.OnSubmit();
        Engine.StepFor(0.6); // a second click within half a second would not count
    }

    static int Cannon() => ProfileAdapter.GetActiveWeapon(WeaponType.Cannon, GameMode.SCUFFLE);
}
