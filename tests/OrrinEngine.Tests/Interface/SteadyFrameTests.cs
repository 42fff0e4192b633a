/*
 * Checks that frames allocate no managed memory once the interface has warmed up, and that a
 * rehearsal prepares texts not shown before. Both tests first run the action unmeasured and then
 * measure it with Garbage.Of, so that one-time costs don't count.
 */
namespace OrrinEngine.Tests;

public class SteadyFrameTests
{
    [Fact]
    public void APageAtRestAllocatesNothingNorDoesAPointerThatMovesOverIt()
    {
        var page = new TestPage();
        var view = page.AddWidget<ScrollRect>(0, 0, 400, 600);
        view.Content = page.Add<VerticalLayoutGroup>(0, 0, 400, 1200, view).RectTransform;
        for (var i = 0; i < 20; i++)
        {
            page.AddWidget<Button>(0, 0, 400, 40, view.Content).WorldObject.AddComponent<LayoutElement>().PreferredHeight = 40;
            page.AddWidget<Slider>(0, 0, 400, 20, view.Content);
        }

        new WorldObject("Gestures").AddComponent<DragRecognizer>();
        // The warm-up visits the same pointer positions as the measured run and goes on beyond
        // them.
        Move(120);
        Assert.Equal(0, Garbage.Of(() => Move(60)));

        void Move(int frames)
        {
            for (var i = 0; i < frames; i++)
            {
                // Steps of 13 pixels, wrapped at 600, lead the pointer over the column of buttons
                // and sliders.
                page.Hands.MovePointerTo(new Vector2(200, i * 13 % 600));
                Engine.Step();
            }
        }
    }

    [Fact]
    public void WhatABattleShowsForTheFirstTimeGotItsMemoryWhileItLoaded()
    {
        var page = new TestPage();
        var texts = Enumerable.Range(0, 21).Select(_ => page.Add<Text>(0, 0, 200, 40)).ToArray();
        foreach (var text in texts)
        {
            text.text = "LOCKED";
            // Switched off before any frame has run, so the texts have not been drawn when the
            // rehearsal comes.
            text.WorldObject.SetActive(false);
        }

        Rehearsal.AskFor();
        Engine.Step();
        var shown = 0;
        Show();
        Assert.Equal(0, Garbage.Of(Show));

        void Show()
        {
            // Moving on by one makes every call show a text for the first time; the array allows
            // 21 calls.
            texts[shown++].WorldObject.SetActive(true);
            Engine.Step();
        }
    }
}
