/*
 * Lays out eight bubble buttons around the board, a card of controls that can be locked, and a
 * card with a tweened picture and a warning button. Fill builds the cards through AddGates and
 * AddTweener and keeps the first one, because the mask takes it as its target when WARN is
 * pressed. Within the gates, the radio button's index decides whether the toggle and the list
 * accept a click.
 */
using Gallery.Interface;
using VistaExtend;
using Zarn;
using static Gallery.Interface.Look;

namespace Gallery.Widgets;

/// <summary>The buttons at the screen's edges open bubbles. The toggle and the list refuse while "Locked" is chosen.</summary>
public sealed class ControlsScene : WidgetScene
{
    public override string Title => "Gated controls, bubbles, the tweener and the warning mask";

    protected override void Fill(Transform board)
    {
        foreach (var corner in new[] { TopLeft, Top, TopRight, Left, Right, BottomLeft, Bottom, BottomRight })
        {
            // The difference points from the corner to the middle, so each button moves inwards
            // from its edge; halfway along an edge, one of the two parts is zero.
            var place = (Middle - corner) * 32;
            var tip = Say("Flares draw heat-seeking missiles away. Drop them late, then turn hard.", "干扰弹可以引开导弹。请在导弹接近时投放，然后立即急转弯。");
            Add<BubbleFlag>(AddButton(board, "?", corner, place.X, place.Y, 72, () => ShowTip(tip)));
        }

        var gates = AddCard(board, Say("GATED CONTROLS", "受限控件"), -370, 0, 700, 620);
        AddGates(gates);
        var motion = AddCard(board, Say("TWEENER AND MASK", "动画与遮罩"), 370, 0, 700, 620);
        AddTweener(motion);
        var mask = Add<DetectionMaskController>(board.Image(null, Enemy.WithAlpha(0.4f), Middle, 0, 0, 0, 0));
        AddButton(motion, Say("WARN", "警告"), Bottom, 0, 40, 620, () => mask.SetTargets([(RectTransform)gates]));
    }

    static void AddGates(Transform card)
    {
        var radio = Add<RadioButton>(card.Area(Top, 0, -90, 620, 64));
        // The centres at -158 and 158 with a width of 304 fill the 620 of the radio button and
        // leave a gap of 12.
        foreach (var (i, words) in new[] { Say("Locked", "锁定"), Say("Unlocked", "解锁") }.Index())
            AddToggle<CustomToggle>(radio.Transform, words, -158 + i * 316, 0, 304);

        AddToggle<AdvancedToggle>(card, Say("Hard mode", "困难模式"), 0, -200, 620).OnClick = MayChange;
        var list = WidgetParts.AddDropdown<AdvancedDropdown>(card, Top, 0, -300, 620, Say("Island", "海岛"), Say("Open sea", "海洋"), Say("Canyon", "峡谷"));
        list.OnClick = MayChange;
        // Both listeners write into this one label, so it shows whichever event came last.
        var report = card.Label("", 26, Muted, Bottom, 0, 40);
        radio.onValueChanged.AddListener(index => report.text = $"onValueChanged({index})");
        list.onDropdownListVisible.AddListener(isOpen => report.text = $"onDropdownListVisible({isOpen})");

        // Asked at the click, so it follows the current choice. Only index 1 allows the change;
        // index 0 also explains the refusal with a tip.
        bool MayChange()
        {
            if (radio.ActiveIndex == 0) ShowTip(Say("Unlock it first.", "请先解锁。"));
            return radio.ActiveIndex == 1;
        }
    }

    static T AddToggle<T>(Transform parent, string words, float x, float y, float width) where T : Toggle, new()
    {
        var toggle = Add<T>(parent.Image("Plate", Track, Top, x, y, width, 64));
        toggle.Mark = toggle.Transform.Image("Check", Accent, Left, 28, 0, 32, 32);
        // The label lies over the toggle and would otherwise catch clicks meant for it.
        toggle.Transform.Label(words, 28, Ink, Left, 80, 0).RaycastTarget = false;
        return toggle;
    }

    static void AddTweener(Transform card)
    {
        var tweener = Add<VistaUnitTweener>(card.Image("Jet", Accent, Middle, 0, 90, 200, 200));
        tweener.AlphaTweenEnable = tweener.ScaleTweenEnable = tweener.MoveTweenEnable = true;
        tweener.alphaCell.active = Vector2.One;
        tweener.scaleCell.active = Vector2.One;
        // The active place equals the one where the picture was created, so it starts out as
        // shown; hiding moves it 150 down.
        tweener.scaleCell.deactive = new Vector2(0.3f);
        (tweener.moveCell.active, tweener.moveCell.deactive) = (new Vector2(0, 90), new Vector2(0, -60));
        var settings = VistaUnitTweener.Encode(TweenerEnum.Immediately, true, TweenerEnum.Duration, 0.5f);
        // The discarded tuple only fits three calls into one expression. All three tweens start at
        // the same click with the same settings, and nothing waits for them.
        AddButton(card, Say("SHOW", "显示"), Bottom, -158, 120, 304, () => _ = (tweener.FadeIn(null, settings), tweener.ScaleTo(null, settings), tweener.MoveTo(null, settings)));
        AddButton(card, Say("HIDE", "隐藏"), Bottom, 158, 120, 304, () => _ = (tweener.FadeOut(null, settings), tweener.ScaleBack(null, settings), tweener.MoveBack(null, settings)));
    }
}
