/*
 * Times one MainLoop.Step over 10,000 components whose OnFrame adds to a counter against a foreach
 * that makes the same additions through virtual calls. Run builds both sets in one pass,
 * alternating two kinds, so both sides have equal work. The claim holds if a step takes at most
 * three times as long as the loop and allocates nothing.
 */
using Engine;

/// <summary>Frame hooks of 10,000 components against a plain loop of virtual calls over an array.</summary>
public sealed class FrameHooksBenchmark : IBenchmark
{
    private const int Count = 10_000;

    public string Name => "hooks";

    public bool Run()
    {
        MainLoop.Reset();
        var plain = new Plain[Count];
        for (var i = 0; i < Count; i++)
        {
            plain[i] = i % 2 == 0 ? new PlainOne() : new PlainTwo();
            var item = new GameObject("item");
            if (i % 2 == 0)
                item.Add<One>();
            else
                item.Add<Two>();
        }
        var byHand = Measure.Microseconds(() =>
        {
            foreach (var item in plain)
                item.OnFrame();
        });
        var byHooks = Measure.Microseconds(() => MainLoop.Step(0.001));
        var bytes = Measure.Bytes(() => MainLoop.Step(0.001));
        Console.WriteLine($"   allocated a frame: {bytes} bytes");
        // Measure.Bytes gives the least of three rounds, so something allocated once does not fail
        // the claim, but anything allocated in each frame does.
        return Measure.Ratio("a frame", byHooks, byHand, 3) & bytes == 0;
    }

    private abstract class Plain
    {
        public int Count;

        public abstract void OnFrame();
    }

    private sealed class PlainOne : Plain
    {
        public override void OnFrame() => Count++;
    }

    private sealed class PlainTwo : Plain
    {
        public override void OnFrame() => Count += 2;
    }

    private sealed class One : Component
    {
        private int count;

        protected override void OnFrame() => count++;
    }

    private sealed class Two : Component
    {
        private int count;

        protected override void OnFrame() => count += 2;
    }
}
