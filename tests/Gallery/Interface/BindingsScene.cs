/*
 * Shows widgets that get their values through bindings. ClimbingModel works out a height and a
 * heading in each late update, writes them to its properties for the labels, the warning and the
 * bar, and scrolls the two endless scales itself. The scales fill their cells through a callback,
 * with one Mark for each copy of the label. Everything is put together under a panel that is
 * switched off, and is switched on only when all paths, templates and scales are set.
 */
using UIBinding;
using static Gallery.Interface.Look;

namespace Gallery.Interface;

/// <summary>Scales that run on for ever, figures that follow a model, and names that are too long for their boxes.</summary>
public sealed class BindingsScene : GalleryScene
{
    public override string Title => "Bound scales and figures";

    public override float SecondsToPicture => 4;

    public override void Build()
    {
        var root = AddCanvas(AddCamera(new Vector3(0, 300, 0), new Vector3(0, 280, 100))).Transform;
        var panel = root.Image("Plate", Plate.WithAlpha(0.9f), Middle, 0, 0, 1500, 800).WorldObject;
        panel.SetActive(false); // until everything has its path
        panel.AddComponent<RootModelView>();
        var model = panel.AddComponent<ClimbingModel>();
        model.Height = AddScale(panel.Transform, isHorizontal: false, -560, 0, new Vector2(150, 620), new Vector2(150, 62));
        model.Heading = AddScale(panel.Transform, isHorizontal: true, 160, 270, new Vector2(900, 70), new Vector2(90, 70));

        Bind<VistaTextBinding>(panel.Transform.Label("", 60, Hud, Middle, 60, 120, title: true), "Height").Format = "ALT {0} m";
        Bind<VistaTextBinding>(panel.Transform.Label("", 60, Accent, Middle, 60, 30, title: true), "Heading").Format = "HDG {0}°";
        var warning = panel.Transform.Label("BELOW THE SEA", 40, Enemy, Middle, 60, -40, title: true);
        Bind<ActiveBinding>(warning, "IsLow");

        panel.Transform.Image(null, Track, Middle, 60, -110, 600, 20);
        var bar = panel.Transform.Image(null, Hud, Middle, 60, -110, 600, 20);
        (bar.Kind, bar.FillMethod) = (ImageKind.Filled, FillMethod.Horizontal);
        var filling = Bind<ProgressBarBinding>(bar, "Height");
        filling.ProgressBar = bar.WorldObject.AddComponent<FillAmountProgressBar>();
        // The same limits as the model's height, so the sea's level, 0, is the middle of the bar.
        filling.Min = -10_000;
        filling.Max = 10_000;

        // The boxes grow from 0.6 to 1.2 of their size, so the squared term widens the gaps: they
        // stand at -290, -38, 238 and 538. The alignments are the values 3, 4, 5 and 3 again.
        for (var i = 0; i < 4; i++) AddName(panel.Transform, -290 + i * 240 + i * i * 12, 0.6f + i * 0.2f, (Alignment)(3 + i % 3));
        var arrows = panel.Transform.Image("Arrow", Accent, Middle, 520, 70, 140, 140);
        var running = arrows.WorldObject.AddComponent<ImageScrollEffect>();
        running.img = arrows;
        panel.SetActive(true);
    }

    /// <summary>
    /// Builds a plate that scrolls one way only, with a label as the template for its cells. Both
    /// sizes are ten cells long, and the model's scroll distances rely on that.
    /// </summary>
    static EndlessLayoutGroup AddScale(Transform parent, bool isHorizontal, float x, float y, Vector2 size, Vector2 cell)
    {
        var view = parent.Image("Plate", Dark, Middle, x, y, size.X, size.Y).WorldObject.AddComponent<ScrollRect>();
        (view.Horizontal, view.Vertical) = (isHorizontal, !isHorizontal);
        view.Viewport = view.Transform.Area(Middle, 0, 0, size.X, size.Y);
        view.Viewport.WorldObject.AddComponent<RectMask>();

        var label = parent.Label("", 30, Ink, TopLeft, 0, 0);
        (label.Alignment, label.RectTransform.SizeDelta) = (Alignment.MiddleCenter, cell);
        // Switched off before the binding is added, as that gets its path only afterwards.
        label.WorldObject.SetActive(false);
        label.WorldObject.AddComponent<ItemModelView>();
        Bind<VistaTextBinding>(label, "Value");

        view.Content = view.Viewport.Area(TopLeft, 0, 0, 10, 10);
        // Off until the group has its template and its callback.
        view.Content.WorldObject.SetActive(false);
        var scale = view.Content.WorldObject.AddComponent<EndlessLayoutGroup>();
        scale.template = label.RectTransform;
        scale.endlessUpdateItems = (copies, cells) =>
        {
            // The marks are made at the first call only; later calls find them by slot and give
            // them new values.
            if (scale.itemContexts.Count == 0) scale.InitItemContext<Mark>();
            foreach (var (slot, cell) in cells)
            {
                var mark = (Mark)scale.itemContexts[slot];
                // Cells count downwards but heights upwards, hence the minus: cell 3 reads 30 on
                // the heading scale and -300 on the height scale, and cell -3 reads 300.
                mark.Value.SetValue(cell * (isHorizontal ? 10 : -100));
                scale.itemContextMaps[copies[slot]]!.SetContext(mark, slot);
            }
        };
        view.Content.WorldObject.SetActive(true);
        return scale;
    }

    static void AddName(Transform parent, float x, float scale, Alignment alignment)
    {
        var box = parent.Image("Plate", Track, Middle, x, -250, 220, 44);
        // Scales the box and not the font, so that each name has the same 220 by 44 to fit into,
        // whatever its size on the screen.
        box.Transform.LocalScale = new Vector3(scale);
        var text = box.Transform.Area(Middle, 0, 0, 220, 44).WorldObject.AddComponent<CustomText>();
        text.text = "Wing Commander Typhoon";
        text.Size = 28;
        text.Alignment = alignment;
        text.UseEllipsis = true;
    }

    /// <summary>
    /// The component is added before its path is set, so the widget or one of its parents must be
    /// switched off during the call.
    /// </summary>
    static T Bind<T>(Component widget, string path) where T : SingleBinding
    {
        var binding = widget.WorldObject.AddComponent<T>();
        binding.Path = path;
        return binding;
    }

    public sealed class Mark : ItemContext
    {
        public IntProperty Value { get; } = new();

        IntProperty ValueProperty => Value;
    }

    /// <summary>Climbs and dives between the sea's ground and the sky while it turns.</summary>
    public sealed class ClimbingModel : VistaMonoContext
    {
        readonly IntProperty _privateHeightProperty = new();
        readonly IntProperty _privateHeadingProperty = new();
        readonly BoolProperty _privateIsLowProperty = new();

        public EndlessLayoutGroup? Height { get; set; }
        public EndlessLayoutGroup? Heading { get; set; }

        protected override void OnLateUpdate()
        {
            // One climb and dive takes 2π / 0.4, about 15.7 seconds.
            var height = 10_000 * MathF.Sin(Time.Now * 0.4f);
            _privateHeightProperty.SetValue((int)height);
            _privateHeadingProperty.SetValue((int)(Time.Now * 20));
            _privateIsLowProperty.SetValue(height < 0);
            // Keeps the height in the middle of the view. A cell is 62 high and stands for 100 m;
            // at height 0 the distance is -279, so cell 0 lies from 279 to 341, around the middle
            // of 620. A change of the cell or view size needs a new 279.
            Height!.SetScrollDistance(-height / 100 * 62 - 279);
            // The same for cells 90 wide that stand for 10 degrees, with the sign turned round: at
            // 0 the offset of 405 puts cell 0 from 405 to 495, around the middle of 900.
            Heading!.SetScrollDistance(Time.Now * -20 / 10 * 90 + 405);
        }
    }
}
