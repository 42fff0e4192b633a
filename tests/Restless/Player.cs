using System.Globalization;
using Nexo;
using Zarn;

namespace Restless;

/// <summary>Decides what a player does next. Each battle gives the player another habit.</summary>
sealed class Player
{
    const double SecondsBetweenKeys = 4; // in flight
    const double SecondsBetweenFailures = 900; // of the player's machine, beside those in his habits
    const int LongestBreak = 60; // seconds between two battles, while friends begin the next one
    const double SecondsAlone = 20; // in a solo flight, of who would rather meet friends

    static readonly Key[] menuKeys = [Key.Escape, Key.Tab, Key.Enter, Key.Space, Key.Left, Key.Right, Key.Up, Key.Down];
    static readonly Key[] flightKeys = [Key.V, Key.C, Key.R, Key.F, Key.T, Key.X, Key.Z, Key.Q, Key.E, Key.G, Key.Tab, Key.Digit1, Key.Digit2, Key.Digit3, Key.Enter];
    static readonly string[] words = ["hello", "<b>", "123456", "/05E"];

    readonly Hands hands;
    readonly Random random;
    readonly Ways ways;
    readonly bool hasRoom; // to meet friends in
    readonly bool isTornOut; // now and then. The others play longer, and notice what battles leave behind
    Habit? habit; // null outside battles
    double battleStart;
    double flightStart; // of the present plane
    double nextDeed;
    bool wasFlying;
    bool wasOnTheWay; // into a battle with others
    bool isDiving;
    bool hasCrashed; // in this battle
    bool wasShotDown;

    public Player(Seat seat, Hands hands)
    {
        this.hands = hands;
        random = new Random(seat.Seed);
        ways = new(seat, random);
        hasRoom = seat.Room != null;
        isTornOut = hasRoom || random.Next(2) == 0;
    }

    static double Now => Time.RealSinceStartup;

    static bool IsFlying => Input.IsPointerCaptured && BattleContext.Player.Exists();

    /// <summary>The player wants to leave the battle.</summary>
    bool IsTired => Now - battleStart > (hasRoom && RoomClient.IsOffline ? SecondsAlone : habit?.LeavesAfter);

    /// <summary>Call it once a frame.</summary>
    public void Act(double seconds)
    {
        if (hands.Release()) return;
        if (BattlefieldMgr.Exist && habit == null) BeginBattle();
        if (!BattlefieldMgr.Exist && habit != null) EndBattle();
        if (habit is { } present && Now - battleStart > present.TornOutAfter) TearOut(present.Name, present.AwayFor);
        if (isTornOut && random.NextDouble() < seconds / SecondsBetweenFailures) TearOut("is torn out at any time", random.Next(1, 60));

        DealOnTheWay();
        if (IsFlying != wasFlying) hands.Remember(IsFlying ? "flies" : "no longer flies");
        wasFlying = IsFlying;
        if (!IsFlying)
        {
            hasCrashed |= isDiving;
            (isDiving, flightStart) = (false, Now);
        }

        if (habit?.IsShotDownOnEntry == true && hasCrashed && !wasShotDown) wasShotDown = Fate.ShootDownOnEntry();
        if (PageMgr.IsPageActive("FilmPage") && !Moment.HasMessage) WatchFilm();
        else if (IsFlying && habit != null && !IsTired) Fly(habit, seconds);
        else UsePages();
    }

    /// <summary>A click can be as late as this, and its answer comes while the battle begins.</summary>
    void DealOnTheWay()
    {
        if (Moment.IsOnTheWay && !wasOnTheWay) Possessions.Increase();
        wasOnTheWay = Moment.IsOnTheWay;
    }

    void BeginBattle()
    {
        habit = Pick(isTornOut ? Habit.All : Habit.OfThoseWhoStay);
        (battleStart, nextDeed) = (Now, Now);
        hasCrashed = false;
        wasShotDown = false;
        hands.ForgetButton();
        hands.Remember(habit.Name);
        new Note(Note.Done, $"mode {(int)BattleContext.GameMode}").Send();
        Thread.Sleep(TimeSpan.FromSeconds(habit.LoadsLate));
    }

    /// <summary>Some friends come late to the next battle.</summary>
    void EndBattle()
    {
        habit = null;
        if (hasRoom && random.Next(3) == 0) nextDeed = Now + random.Next(LongestBreak);
    }

    /// <summary>Ends the process where it stands. Only the process that has started it can do that so suddenly.</summary>
    static void TearOut(string reason, double secondsAway)
    {
        new Note(Note.TornOut, reason, secondsAway.ToString(CultureInfo.InvariantCulture)).Send();
        Thread.Sleep(Timeout.Infinite);
    }

    void WatchFilm()
    {
        if (habit?.SkipsFilm == true && IsTimeForNext(longestPause: 2)) hands.Press(Key.Enter);
    }

    void Fly(Habit present, double seconds)
    {
        if (present.IsIdle) return;
        isDiving = Now - flightStart > present.DivesAfter && (present.DivesAgain || !hasCrashed);
        if (isDiving) hands.Dive();
        else hands.Fly();
        if (present.LikesCloseView && CameraManager.Inst.ChosenView != CameraType.ThirdCam && IsTimeForNext(longestPause: 1)) hands.Press(Key.V);
        else if (random.NextDouble() < seconds / SecondsBetweenKeys) hands.Press(Pick(flightKeys));
    }

    /// <summary>Clicks, types or presses a key on the pages that are open.</summary>
    void UsePages()
    {
        if (!IsTimeForNext(longestPause: 3)) return;
        hands.LetGoOfStick();
        if (SignIn.Advance(hands)) return;
        if (EventSystem.IsTyping)
        {
            if (random.Next(3) > 0) hands.Type(Pick(words));
            hands.Press(random.Next(2) == 0 ? Key.Enter : Key.Escape);
        }
        else if (random.Next(habit == null ? 30 : 4) == 0)
        {
            hands.Press(habit == null ? Pick(menuKeys) : IsTired ? Key.Escape : Pick(flightKeys));
        }
        else if (ways.Choose() is { } target)
        {
            hands.Click(target);
        }
    }

    T Pick<T>(T[] choice) => choice[random.Next(choice.Length)];

    /// <summary>Players press things one after the other quickly, or think for a while.</summary>
    bool IsTimeForNext(double longestPause)
    {
        if (Now < nextDeed) return false;
        nextDeed = Now + random.NextDouble() * random.NextDouble() * longestPause;
        return true;
    }
}
