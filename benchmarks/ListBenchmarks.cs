/*
 * Builds a long list once for each value of IsGrid, then measures moving its content by a step
 * together with one engine frame.
 */
using System.Numerics;
using BenchmarkDotNet.Attributes;
using Gallery.Interface;
using ZarnGUI;

namespace Benchmarks;

/// <summary>A whole headless frame while a recycling list of 10,000 items scrolls by a third of a row.</summary>
[MemoryDiagnoser]
public class ListBenchmarks
{
    GridLayoutContainer list = null!;
    float scrolled;

    [Params(false, true)]
    public bool IsGrid { get; set; }

    [GlobalSetup]
    public void Build()
    {
        Engine.Reset();
        var area = new WorldObject("List", new WorldObject("Canvas").AddComponent<Canvas>().Transform).AddComponent<RectTransform>();
        area.SizeDelta = new Vector2(1000, 600);
        list = LongList.Add(area, new Vector2(130, 80), IsGrid);
    }

    [Benchmark]
    public void Scroll()
    {
        // The remainder jumps back towards the start before the offset passes the end, which is
        // content height less view length.
        scrolled = (scrolled + 30) % (list.Content!.Rect.Height - list.ViewLength);
        list.Content.AnchoredPosition = new Vector2(0, scrolled);
        Engine.Step();
    }
}
