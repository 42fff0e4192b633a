/*
 * Shows small widgets in titled panels, one method per panel, all started from AddPanels. The
 * methods share no fields: what a panel must remember, such as unread counts, the guide or the
 * covering image, lives in local variables captured by its click handlers and callbacks. Several
 * panels therefore depend on their order of steps, with managers and references set up before
 * anything uses them.
 */
using UIMark;
using VistaExtend;
using Zarn;
using static Gallery.Interface.Look;

namespace Gallery.Interface;

public sealed class SmallWidgetsScene : PanelsScene
{
    public override string Title => "Red dots, loading widgets, a sprite animation and a guide";

    public override float SecondsToPicture => 2.2f;

    protected override void AddPanels()
    {
        AddMarks(Panel("VistaMark: click to read one", 30, 30, 900, 300));
        AddLoading(Panel("WaitingAnim, ProgressBar, BattleLoadingVSAnimation", 30, 360, 900, 330));
        AddTips(Panel("ChatHeaderInfoLayout, TextTipData, BubbleShowHandle", 30, 720, 900, 330));
        AddAnimation(Panel("UISpriteAnimationMgr", 960, 30, 930, 660));
        AddGuide(Panel("TutorialAreaMask: only one button works", 960, 720, 930, 330));
    }

    static void AddMarks(RectTransform area)
    {
        // The manager is started before the conditions are declared and before any button carries
        // a mark.
        MarkMgr.Init();
        // The callbacks below share this dictionary, so a count lowered by one of them is seen by
        // the others.
        Dictionary<string, int> unread = new() { ["Speed"] = 12, ["Radar"] = 3, ["Armour"] = 2 };
        // Lit while anything is unread; the start is 12 + 3 + 2 = 17.
        MarkMgr.Declare(ConstMark.Mail, record: false, mark => mark.ActiveTip(unread.Values.Sum() > 0));
        MarkMgr.Declare(ConstMark.MailTeam, record: false, mark => mark.ActiveTip(unread[mark.SubKey]));
        // Reading takes one off the count of that key and stops at 0: Radar goes 3, 2, 1, 0 and
        // stays there.
        MarkMgr.Declare(ConstMark.MailTeam, record: true, mark => unread[mark.SubKey] = Math.Max(0, unread[mark.SubKey] - 1));

        Button(area, Words("Hangar"), TopLeft, 0, -20, 260, () => { }).Add<VistaMark>(mark => mark.id = (int)ConstMark.Mail);
        Button(area, Words("Coats"), TopLeft, 290, -20, 260, () => { }).Add<VistaSingleUseMark>(mark => mark.id = (int)ConstMark.Painting);
        // Pairs each key with a look in the dictionary's order and numbers the pairs, which puts
        // the buttons at 0, 290 and 580.
        foreach (var (place, (key, look)) in unread.Keys.Zip([MarkStatus.Default, MarkStatus.Tiny, MarkStatus.Green]).Index())
        {
            Button(area, Words(key), BottomLeft, place * 290, 0, 260, () => { })
                .Add<VistaMark>(mark =>
                {
                    mark.id = (int)ConstMark.MailTeam;
                    mark.subKey = key;
                    mark.markStatus = look;
                })
                .Add<VistaMarkClickBroadCast>(broadcast => broadcast.listenerMark = [ConstMark.Mail]);
        }
    }

    static void AddLoading(RectTransform area)
    {
        area.Image("tx_0000", Accent, TopLeft, 0, 0, 64, 64).Add<WaitingAnim>();
        area.Label(Words("Loading"), 34, Ink, TopLeft, 84, -8, title: true);
        area.Label("", 40, Ink, TopLeft, 320, 0, title: true).Add<TextEllipsisAnimation>();
        area.Image("Star", Warning, Right, 0, 0, 140, 140).Add<BattleLoadingVSAnimation>(emblem => emblem.img = emblem.GetComponent<Image>());

        var track = area.Image(null, Track, Left, 160, -10, 640, 16).RectTransform;
        track.Add<BattleLoadingAnimation>().RectTransform = track;
        // The bar has the track's full size and is its child, so the track shows wherever the bar
        // does not reach.
        var bar = track.Image(null, Hud, Left, 0, 0, 640, 16).Add<ProgressBar>(bar => bar.Size = new Vector2(640, 16));
        // The assignment inside the call sets the bar and hands the same 0.6 to the slider, so
        // both start equal; later the slider drives the bar.
        WidgetParts.AddSlider(area, BottomLeft, 0, 0, 640, bar.Value = 0.6f).OnValueChanged.AddListener(share => bar.Value = share);
    }

    static void AddTips(RectTransform area)
    {
        var header = area.Label("", 28, Ink, TopLeft, 0, 0);
        // The name is joined to itself to press against the width limit of 300. The time is passed
        // in milliseconds, ticks divided by ticks per millisecond.
        header.Add<ChatHeaderInfoLayout>(layout => (layout.Text, layout.MaxTeamNameWidth) = (header, 300))
            .Set(Words("QuitGameTip") + Words("QuitGameTip"), "<b>Kestrel", DateTime.UtcNow.Ticks / TimeSpan.TicksPerMillisecond, 0);

        var plate = area.Image("Round", Track, BottomLeft, 0, 0, 260, 54);
        var tip = plate.Add<TextTipData>(tip =>
        {
            tip.moveStart = 70;
            tip.moveEnd = 150;
            // Opacity rises to full in the first tenth, holds until 0.8 and is back at 0 at the
            // end.
            tip.alphaAnimationCurve = new(new(0, 0), new(0.1f, 1), new(0.8f, 1), new(1, 0));
        });
        // These three must be set before the button below is raised, since that restarts the tip
        // at once.
        tip.image = plate;
        tip.cg = plate.Add<CanvasGroup>();
        tip.label = plate.Transform.Label("", 28, Ink, Middle, 0, 0);
        // Raising the click runs the handler during the build, so a tip is under way without
        // anyone pressing the button.
        Button(area, "TIP", BottomLeft, 0, 0, 260, () => tip.Restart(Words("StartHere"), Hud)).OnClick.Raise();

        var bubble = area.Label(Words("Firepower"), 28, Warning, BottomLeft, 310, 76);
        Button(area, "HOLD", BottomLeft, 290, 0, 260, () => { }).Add<BubbleShowHandle>().mBubble = bubble.WorldObject;
    }

    /// <summary>The right image stands for a page that covers the left one.</summary>
    static void AddAnimation(RectTransform area)
    {
        var manager = Engine.Instantiate(Loader.UIPrefabLoader("UISpriteAnimationMgr")!).GetComponent<UISpriteAnimationMgr>()!;
        area.Image("Round", Track, Top, 0, 0, 0, 470);
        area.Area(TopLeft, 10, -25, 420, 420).Add<UIAnimationRenderImage>(image => image.PageName = "Lower");
        manager.OnChangeAnimation("Lower", "3001", showShadow: true);

        var upper = area.Area(TopRight, -10, -25, 420, 420).WorldObject;
        // The covering image starts hidden, so the first click on COVER shows it.
        upper.SetActive(false);
        upper.AddComponent<UIAnimationRenderImage>().PageName = "Upper";
        Button(area, "COVER", Bottom, 0, 0, 300, () =>
        {
            // The state is flipped first and then read: now visible means start the upper
            // animation, now hidden means tell the manager that the page has gone.
            upper.SetActive(!upper.ActiveSelf);
            if (upper.ActiveSelf) manager.OnChangeAnimation("Upper", "3001", showShadow: false);
            else manager.OnPageHide("Upper");
        });
    }

    static void AddGuide(RectTransform area)
    {
        // Declared ahead of the buttons because their handlers capture it. It is filled in below,
        // before a click can come.
        GuidePointer? guide = null;
        List<RectTransform> buttons = [];
        foreach (var (place, key) in new[] { "Settings", "Fly", "Back" }.Index())
            buttons.Add(RectTransform.Of(Button(area, Words(key), BottomLeft, 20 + place * 290, 14, 260, () => guide!.Target = buttons[(place + 1) % 3])));

        guide = Engine.Instantiate(Loader.UIPrefabLoader("part_Guide")!, area).GetComponent<GuidePointer>()!;
        // The tour starts at the middle button, Fly, whose click leads on to Back.
        guide.Target = buttons[1];
    }
}
