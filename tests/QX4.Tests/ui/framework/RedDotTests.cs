/*
 * Tests marks from end to end: Lua handlers supply the values, VistaMark components display them,
 * and MarkMgr.Storage remembers what was seen. The constructor starts the Lua environment and
 * opens Marks; tests then register handlers with Run, build marks on buttons with Add, and trigger
 * changes by messages or clicks. Shown turns the visible graphics into text such as "Prompt 3" for
 * comparison. Restart replaces the manager, so that what remains must have come from saved
 * preferences.
 */
using UIMark;

namespace QX4.Tests.UI;

/// <summary>Red dots with the package's templates, and its script for handlers and stores.</summary>
public sealed class RedDotTests : IDisposable
{
    /// <summary>
    /// Field initialisers run before the constructor's body, so the engine reset in NewCanvas comes
    /// before the Lua environment starts.
    /// </summary>
    readonly RectTransform canvas = Parts.NewCanvas();

    public RedDotTests()
    {
        LunoEnvManager.Inst.Init();
        // Marks is assigned without "local" and so stays a global that the later scripts can use.
        Run("Marks = require 'core.Marks' Marks.open()");
    }

    public void Dispose() => Engine.Reset();

    [Theory]
    [InlineData("true", MarkStatus.Default, "Prompt")]
    [InlineData("true", MarkStatus.Green, "PromptGreen")]
    [InlineData("7", MarkStatus.Tiny, "Prompt 7")]
    [InlineData("12", MarkStatus.Default, "Prompt 9+")]
    [InlineData("0", MarkStatus.Default, "")]
    [InlineData("nil", MarkStatus.Default, "")]
    public void AMarkShowsWhatItsHandlerSays(string value, MarkStatus look, string shown)
    {
        // The handler reads the global mails whenever it is called, so the next script changes its
        // answer without registering it again.
        Run("mails = 3 Marks.handle(CS.UIMark.ConstMark.Mail, function() return mails end)");
        var mark = Add<VistaMark>(ConstMark.Mail, mark => (mark.markStatus, mark.refreshType) = (look, MarkRefreshTyp.SysMailUpdate));
        Run($"mails = {value}");
        // The mark listens to SysMailUpdate only. Another message must leave the old 3 standing
        // although mails has changed.
        Messenger.Broadcast("UserProfileUpdated");
        Assert.EndsWith(" 3", Shown(mark));

        Messenger.Broadcast("SysMailUpdate");
        // A single child shows that the refresh reused the object made for the first value, and
        // that it stays even when nothing is visible.
        Assert.Equal((shown, 1), (Shown(mark), mark.Transform.ChildCount));
    }

    [Fact]
    public void ClicksAreRecordedTwiceASecondAtMostAndRefreshTheParent()
    {
        // Both handlers share the local mails. The second function given for MailTeam runs when a
        // click is recorded and takes one away.
        Run("""
            local Id, mails = CS.UIMark.ConstMark, 5
            Marks.handle(Id.Mail, function() return mails end)
            Marks.handle(Id.MailTeam, function() return mails end, function() mails = mails - 1 end)
            """);
        var (parent, child) = (Add<VistaMark>(ConstMark.Mail), Add<VistaMark>(ConstMark.MailTeam));
        child.With<VistaMarkClickBroadCast>(broadcast => broadcast.listenerMark = [ConstMark.Mail]);
        // Clicks come at 0, 0.3 and 0.6 seconds. The second is too soon after the first and is
        // dropped, so 5 falls to 3. The parent follows through listenerMark.
        for (var i = 0; i < 3; i++)
        {
            child.button!.OnClick.Raise();
            Engine.StepFor(0.3f);
        }

        Assert.Equal(("Prompt 3", "Prompt 3"), (Shown(parent), Shown(child)));
        // Mail already has a handler from the script, and a second declaration must throw.
        Assert.Throws<ArgumentException>(() => MarkMgr.Declare(ConstMark.Mail, record: false, _ => { }));
    }

    /// <summary>The messages of a former team or friend stay unread for ever.</summary>
    [Fact]
    public void TheChatsDotIsForMessagesThatCanBeRead()
    {
        // Conversation 77 has an unread message but belongs to no friend yet, so there is no dot.
        // The friend added below has that ConvId, which makes the same message count.
        Run("require 'chat.LuaIMMgr' LuaIMMgr.UnreadMsgCount = { [77] = 1 }");
        Assert.Equal("", Shown(Add<VistaMark>(ConstMark.Chat)));
        Run("ProfileMgr.FriendSysProfile:Take { Friends = { { id = 8, Alias = 'Ben', ConvId = 77 } } }");
        Assert.Equal("Prompt", Shown(Add<VistaMark>(ConstMark.Chat)));
    }

    [Fact]
    public void WhatWasSeenOutlivesRestarts()
    {
        Add<VistaSingleUseMark>(ConstMark.ItemPlane, mark => mark.subKey = "a").button!.OnClick.Raise();
        // Plane 4 is listed twice on purpose: the one click below must settle it, while 5 remains
        // new.
        MarkMgr.Storage.SetNewPlaneId([4, 5, 4]);
        MarkMgr.Storage.MultipleUseClick("NewSelectPlane4");
        MarkMgr.Storage.PeriodSet("Week", 3);
        MarkMgr.Storage.NeedCheckCoat = false;
        Restart();
        // Recorded after the first restart, so "b" must join the stored "a" and not replace it.
        // The second restart then proves that both were saved.
        MarkMgr.Storage.SingleUseClick("ItemPlane", ["b"]);
        Restart();

        Assert.Equal(["", "", "Prompt", "Prompt"], new[] { "a", "b", "c", "" }.Select(key => Shown(Add<VistaSingleUseMark>(ConstMark.ItemPlane, mark => mark.subKey = key))));
        var store = MarkMgr.Storage;
        Assert.Equal((false, true, "3"), (store.NeedMultipleClick("NewSelectPlane4"), store.NeedMultipleClick("NewSelectPlane5"), store.periodUseDic["Week"]));
        Assert.Equal((false, true), (store.NeedCheckCoat, store.NeedCheckProp));
    }

    /// <summary>
    /// The first text cannot be parsed; the second is valid JSON, but with a number as the value.
    /// </summary>
    [Theory]
    [InlineData("{ broken")]
    [InlineData("""{ "ItemPlane": 5 }""")]
    public void ADamagedStoreCountsAsEmpty(string stored)
    {
        foreach (var name in (string[])["singleUse", "tmpSingleUse", "multipleUse", "periodUse"]) Preferences.SetString("Marks_" + name, stored);
        using var log = new LogCapture();
        // The constructor has already opened a store, so the damaged preferences are read only
        // once the manager is replaced. The log is captured first to catch errors during that
        // load.
        Restart();
        Assert.True(MarkMgr.Storage.NeedSingleClick(ConstMark.ItemPlane));
        log.AssertNoErrors();
    }

    [Fact]
    public void ACustomMarkThatBecomesADotKeepsItsOwnObject()
    {
        var label = canvas.Part(100, 40).With<Text>();
        var mark = label.With<VistaMark>();
        mark.ActiveTip("NEW");
        mark.DeActiveTip();
        mark.ActiveTip(2);
        // The number goes into a separate object made for the dot. The label must be visible with
        // its own "NEW", not overwritten by the 2.
        Assert.Equal((true, "NEW", "2"), (label.IsOn, label.text, mark.entity!.GetComponentInChildren<Text>()!.text));
    }

    [Fact]
    public void ACustomMarkHidesOnlyThePartsThatItsTemplatePicks()
    {
        var plate = canvas.Part(100, 40).With<Image>();
        var word = plate.Transform.Part(60, 20).With<Text>();
        // Only the word is listed in _graphic, so the plate that carries the mark must stay
        // visible when the tip is taken away.
        var mark = plate.With<VistaMark>(mark => (mark.markTyp, mark._graphic) = (MarkType.Custom, [word]));
        mark.ActiveTip("NEW");
        mark.DeActiveTip();
        Assert.Equal((true, false), (plate.IsOn, word.IsOn));
    }

    /// <summary>
    /// Two parts are read as id and key. Without a usable number the id is 158: "x:abc" still gives
    /// its second part as key, while "1:2:3" gives its first. Empty text gives id 0 and an inactive
    /// mark.
    /// </summary>
    [Theory]
    [InlineData("135:abc", 135, "abc")]
    [InlineData("abc", 158, "abc")]
    [InlineData("1:2:3", 158, "1")]
    [InlineData("x:abc", 158, "abc")]
    [InlineData("", 0, "")]
    public void ABoundTextGivesAMarkItsKeys(string text, int id, string subKey)
    {
        var mark = Add<VistaSingleUseMark>(ConstMark.Mail);
        mark.With<VistaMarkBinding>(binding => binding.Format = text).OnChange(false);
        Assert.Equal((id, subKey, text != ""), (mark.id, mark.SubKey, mark.IsActive));
    }

    [Fact]
    public void ADeclarationWritesLuaThatQuotesItsKey()
    {
        var declaration = canvas.Part(1, 1).With<LuaSingleUseMark>(mark =>
        {
            mark.luaMemberName = "Dot";
            mark.id = 104;
            mark.subKey = "a\"b";
            mark.rectSize = new(1.5f, 2);
        });
        // The quote inside the key must be escaped, or the Lua string would end early and the
        // generated line would not parse.
        Assert.Contains("""self.Dot = VistaSingleUseMark:new(self.Shop , 104 , "a\"b" , 0 , 8 , 2 , "UpperRight" , { x = 1.5, y = 2 } , { x = 0, y = 0 } , nil, nil)""",
            declaration.GetLuaMeberStr("Shop", ""));
    }

    static void Run(string script) => LunoEnvManager.Inst.Env.Run(script);

    /// <summary>
    /// The manager is destroyed at once, not at the end of a frame, so it is gone before Marks
    /// opens again. The Lua environment itself keeps running with its globals.
    /// </summary>
    static void Restart()
    {
        Engine.DestroyNow(MarkMgr.Inst.WorldObject);
        Run("Marks.open()");
    }

    /// <summary>
    /// The button goes on first because tests click through the mark's button. The id is set before
    /// configure runs, and all of it before the mark becomes active.
    /// </summary>
    T Add<T>(ConstMark id, Action<T>? configure = null) where T : VistaMark => canvas.Part(100, 40).With<Button>().With<T>(mark =>
    {
        mark.id = (int)id;
        configure?.Invoke(mark);
    });

    /// <summary>The sprite and the text that are visible.</summary>
    static string Shown(VistaMark mark) => string.Join(' ',
        from graphic in mark.WorldObject.GetComponentsInChildren<Graphic>()
        where graphic.IsOn
        select graphic is Text label ? label.text : ((Image)graphic).Sprite!.Name);
}
