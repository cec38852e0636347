using Desktop;
using Engine;
using Engine.Devices;
using Engine.Widgets;

/// <summary>
/// A screen of 2,000 visible widgets at rest, drawn too if there is a display, and a scroll view with 1,000 rows against
/// one with 30.
/// </summary>
public sealed class WidgetsBenchmark : IBenchmark
{
    private const int MostMicroseconds = 2000;
    private const int MostForAText = 1000;

    public string Name => "widgets";

    public bool Run()
    {
        MainLoop.Reset();
        Screen.Report(1280, 720);
        var isDrawn = Window.OpenSmall("widgets", 64, 36);
        Console.WriteLine(isDrawn ? "   drawn into 64 x 36 pixels" : "   not drawn: there is no display");
        // Without a display the lists are still made.
        MainLoop.HasWindow = true;
        var isQuick = MeasureStill() & MeasureScrolling();
        if (isDrawn)
            Window.Close();
        MainLoop.HasWindow = false;
        return isQuick;
    }

    // Panels, buttons, names and pictures of names, 2,000 objects with something to see.
    private static bool MeasureStill()
    {
        var canvas = Canvas.Make("screen");
        canvas.GameObject.Add<GridLayout>();
        var grid = canvas.Get<GridLayout>()!;
        (grid.CellSize, grid.Columns) = (new(62, 18), 20);
        var slot = Assets.Load<GameObject>("Widgets/Button")!;
        var count = 0;
        for (var i = 0; count < 2000; i++)
        {
            var button = slot.Copy(canvas.GameObject);
            var label = button.GetInChildren<Label>()!;
            label.Text = $"Item {i}";
            label.Size = 11;
            // A button, its text, and two marks.
            for (var mark = 0; mark < 2; mark++)
            {
                var rect = (RectTransform)new GameObject("mark", button).Transform;
                rect.Anchor = mark == 0 ? Anchor.TopLeft : Anchor.BottomRight;
                rect.Size = new(5);
                rect.GameObject.Add<Image>();
            }
            count += 4;
        }
        MainLoop.Step(0.01);
        var time = Measure.Microseconds(() => MainLoop.Step(0.01));
        var bytes = Measure.Bytes(() => MainLoop.Step(0.01));
        var changed = Measure.Microseconds(() =>
        {
            grid.Get<Canvas>()!.Transform.GameObject.GetInChildren<Label>()!.Text = $"{Time.Frame % 100}";
            MainLoop.Step(0.01);
        });
        Console.WriteLine($"   {count} widgets: {time:F0} us a frame at rest (at most {MostMicroseconds}), {bytes} bytes; {changed:F0} us if one text changes (at most {MostForAText} more)");
        canvas.GameObject.DestroyNow();
        return time <= MostMicroseconds && changed - time <= MostForAText && bytes == 0;
    }

    // By turns, as the machine and the compiled code get faster or slower while it goes on.
    private static bool MeasureScrolling()
    {
        var (few, many) = (new ScrolledRows(30), new ScrolledRows(1000));
        var (fewTime, manyTime) = (double.MaxValue, double.MaxValue);
        for (var turn = 0; turn < 8; turn++)
        {
            fewTime = Math.Min(fewTime, few.MicrosecondsAFrame());
            manyTime = Math.Min(manyTime, many.MicrosecondsAFrame());
        }
        return Measure.Ratio("scrolling 1,000 rows against 30", manyTime, fewTime, 1.15);
    }

    private sealed class ScrolledRows
    {
        private readonly Canvas canvas = Canvas.Make("screen");
        private readonly ScrollView view;
        private float way;

        public ScrolledRows(int rows)
        {
            view = Assets.Load<GameObject>("Widgets/ScrollView")!.Copy(canvas.GameObject).Get<ScrollView>()!;
            ((RectTransform)view.Transform).Size = new(400, 600);
            var row = Assets.Load<GameObject>("Widgets/Row")!;
            for (var i = 0; i < rows; i++)
                row.Copy(view.Content.GameObject).GetInChildren<Label>()!.Text = $"Row {i}";
            MainLoop.Step(0.01);
            canvas.GameObject.SetActive(false);
        }

        public double MicrosecondsAFrame()
        {
            canvas.GameObject.SetActive(true);
            var time = Measure.Microseconds(() =>
            {
                // The same distance in units, back and forth.
                way = (way + 7) % 800;
                view.Position = new(0, 1 - Math.Min(way, 800 - way) / (view.Content.Height - 600));
                MainLoop.Step(0.01);
            });
            canvas.GameObject.SetActive(false);
            return time;
        }
    }
}
