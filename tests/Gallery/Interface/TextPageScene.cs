/*
 * Lays out a page for judging text by eye. Build makes six plates of wrapped, tagged text from the
 * columns table, then two rows of outlined samples in rising sizes, then one label that is turned
 * and enlarged. The positions are worked out from fixed plate sizes, so a change to AddColumn's
 * plate must be matched in Build.
 */
using static Gallery.Interface.Look;

namespace Gallery.Interface;

/// <summary>Wrapped text with tags in five scripts, every size down to the smallest, and words over a bright ground.</summary>
public sealed class TextPageScene : GalleryScene
{
    /// <summary>
    /// The texts carry the same tags: bold, colour, italic and a larger size in mid-line. This
    /// tests line breaking and line height both with spaces between words and, in Chinese and
    /// Japanese, without them.
    /// </summary>
    static readonly (string Title, string Words)[] columns =
    [
        ("ENGLISH", "The <b>afterburner</b> doubles the thrust and <color=#FFC040>drinks fuel</color>. Keep it for the climb, for the chase and for the moment when a <i>missile</i> is on its way. <size=40>Turn hard</size>, drop decoys, and never fly straight for longer than five seconds."),
        ("РУССКИЙ", "<b>Форсаж</b> удваивает тягу и <color=#FFC040>сжигает топливо</color>. Берегите его для набора высоты, для погони и для мига, когда к вам летит <i>ракета</i>. <size=40>Крутой вираж</size>, ловушки, и никогда не летите прямо дольше пяти секунд."),
        ("TIẾNG VIỆT", "<b>Buồng đốt sau</b> tăng gấp đôi lực đẩy và <color=#FFC040>ngốn nhiên liệu</color>. Hãy để dành cho lúc lấy độ cao, lúc truy đuổi và lúc có <i>tên lửa</i> bay tới. <size=40>Ngoặt gấp</size>, thả mồi bẫy, đừng bay thẳng quá năm giây."),
        ("中文", "<b>加力燃烧室</b>使推力翻倍，但<color=#FFC040>非常耗油</color>。请把它留给爬升、追击，以及<i>导弹</i>来袭的那一刻。<size=40>急转弯</size>，释放干扰弹，直线飞行切勿超过五秒。"),
        ("日本語", "<b>アフターバーナー</b>は推力を倍にしますが、<color=#FFC040>燃料を大量に使います</color>。上昇、追撃、そして<i>ミサイル</i>が迫る瞬間のために取っておきましょう。<size=40>急旋回</size>してフレアを放ち、五秒以上まっすぐ飛ばないこと。"),
        ("한국어", "<b>애프터버너</b>는 추력을 두 배로 높이지만 <color=#FFC040>연료를 많이 씁니다</color>. 상승할 때, 추격할 때, 그리고 <i>미사일</i>이 다가오는 순간을 위해 아껴 두세요. <size=40>급선회</size>하며 플레어를 뿌리고, 5초 넘게 똑바로 날지 마세요."),
    ];

    public override string Title => "Wrapped text in five scripts";

    public override void Build()
    {
        var root = AddCanvas(AddCamera(new Vector3(0, 300, 0), new Vector3(0, 280, 100))).Transform;
        // Three plates to a row, using whole-number division for the row. The steps are the plate
        // size plus a gap of 18: 604 + 18 = 622 and 382 + 18 = 400. Index 4 lands at x = 658, y =
        // -436.
        for (var i = 0; i < columns.Length; i++) AddColumn(root, columns[i].Title, columns[i].Words, 36 + i % 3 * 622, -36 - i / 3 * 400);
        AddSizes(root);
        AddTurned(root);
    }

    static void AddColumn(Transform root, string title, string words, float x, float y)
    {
        var plate = root.Image("Plate", Plate.WithAlpha(0.92f), TopLeft, x, y, 604, 382);
        plate.Transform.Image("PlateFrame", Accent.WithAlpha(0.28f), Middle, 0, 0, 0, 0);
        plate.Transform.Label(title, 30, Accent, TopLeft, 30, -20, title: true, spacing: 1.5f);
        var text = plate.Transform.Label(words, 30, Ink, TopLeft, 30, -72);
        // Wrapping needs a width to break at: 604 less 30 on both sides is 544. The text starts 72
        // down and ends at 362, inside the plate's 382.
        text.RectTransform.SizeDelta = new Vector2(544, 290);
        text.HorizontalOverflow = HorizontalOverflow.Wrap;
    }

    static void AddSizes(Transform root)
    {
        var x = 36f;
        foreach (var size in (ReadOnlySpan<float>)[15, 18, 21, 24, 30, 36, 48])
        {
            var label = root.Label($"Mach 0.84 {size}", size, Ink, BottomLeft, x, 130).Outlined();
            root.Label($"Mach 0.84 {size}", size, Hud, BottomLeft, x, 60, title: true).Outlined();
            // Only the upper sample is measured. The factor adds room for the title version below
            // it, which shares the same x; a width of 100 moves on by 146.
            x += label.PreferredWidth * 1.22f + 24;
        }
    }

    static void AddTurned(Transform root)
    {
        var turned = root.Label("Turned and zoomed", 30, Warning, BottomRight, -220, 130, title: true).Outlined();
        turned.Alignment = Alignment.MiddleCenter;
        // With the pivot in the middle, the label turns and grows around its own centre instead of
        // its corner.
        turned.RectTransform.Pivot = Middle;
        turned.RectTransform.SizeDelta = new Vector2(300, 40);
        turned.Transform.LocalEuler = new Vector3(0, 0, 14);
        turned.Transform.LocalScale = new Vector3(1.1f);
    }
}
