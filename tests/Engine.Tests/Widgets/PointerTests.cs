/*
 * Follows mouse and finger from move to press to release and checks which widget gets the click,
 * the drag or the drop. Buttons and recorders write to the shared list `told`, so the tests
 * compare the order of events as well as their number. `Move`, `Press` and `Click` are inherited
 * and take places on the canvas. Several tests rest on time: what has just come under a still
 * pointer refuses a press for a short while, so the length of a step matters.
 */
using System.Numerics;
using Engine;
using Engine.Devices;
using Engine.Widgets;

public class PointerTests : WidgetTest
{
    private readonly List<string> told = [];

    [Fact]
    public void A_click_is_press_and_release_on_the_same_widget()
    {
        var one = Button("one", 0);
        var two = Button("two", 200);
        Click(50, 50);
        Move(50, 50);
        Press(true);
        // The release falls on another button than the press, so neither is clicked and only the
        // first, whole click is told.
        Move(250, 50);
        Press(false);
        Assert.Equal(["one"], told);
    }

    [Fact]
    public void The_topmost_widget_takes_the_click_and_a_hidden_one_lets_it_through()
    {
        var below = Button("below", 0);
        // Same place but made later, so it lies on top. Inactive or destroyed, it must not catch
        // the click, even when it was shown again just before.
        var above = Button("above", 0);
        Click(50, 50);
        above.GameObject.SetActive(false);
        Click(50, 50);
        above.GameObject.SetActive(true);
        above.GameObject.Destroy();
        Click(50, 50);
        Assert.Equal(["above", "below", "below"], told);
    }

    /// <summary>A mouse sees what it points at.</summary>
    [Theory]
    [InlineData(true, 5, "small")]
    [InlineData(true, 14, "")]
    [InlineData(false, 5, "")]
    [InlineData(true, -50, "large")]
    public void A_finger_covers_more_than_a_small_button(bool isFinger, float above, string pressed)
    {
        Area("ground", 0, 0, 1280, 720);
        Button("large", 0);
        // The small button reaches from y = 100 to 132, right above the large one. A click at 137
        // misses it by 5, which a finger is forgiven and a mouse is not; at 146 the finger is too
        // far off as well. At 82 the point lies in the large button, which then wins.
        var small = Area("small", 0, 100, 100, 32).GameObject.Add<Button>();
        small.onClick.Add(() => told.Add("small"));
        // The flag is shared by all tests, so it is set back right after the click.
        Touches.AreAlone = isFinger;
        Click(50, 132 + above);
        Touches.AreAlone = false;
        Assert.Equal(pressed, string.Concat(told));
    }

    /// <summary>By itself, not by the wheel, and only until one can have seen it.</summary>
    [Theory]
    [InlineData(false, 0, "")]
    [InlineData(false, 0.5, "below")]
    [InlineData(true, 0, "below")]
    public void What_slips_under_a_resting_pointer_takes_no_press(bool isByWheel, double later, string pressed)
    {
        var view = Area("window", 0, 0, 200, 100).GameObject.Add<ScrollView>();
        var content = Area("content", 0, 0, 200, 400, view.GameObject);
        view.Content = content;
        view.Position = new Vector2(0, 1);
        // In a window 100 high and scrolled to the top, the pointer at 50 rests on "above". Either
        // way of moving shifts the content by 100 and brings "below" under it: the wheel turns
        // 100/48 notches of 48 each.
        foreach (var (name, height) in new[] { ("above", 300), ("below", 200) })
            Area(name, 0, height, 100, 100, content.GameObject).GameObject.Add<Button>().onClick.Add(() => told.Add(name));
        Move(50, 50);
        if (isByWheel)
            Mouse.Turn(new Vector2(0, -100 / 48f));
        else
            content.AnchoredPosition += new Vector2(0, 100);
        Step(2);
        // Moved by itself, the content takes a press after half a second but not after 0.01 s. The
        // wheel is the user's own doing, so there the press counts at once.
        Step(1, 0.01 + later);
        Press(true);
        Press(false);
        Assert.Equal(pressed, string.Concat(told));
    }

    [Fact]
    public void A_press_is_not_for_what_has_taken_its_rows_place()
    {
        var row = Button("row", 0).Add<Row>();
        Move(50, 50);
        Press(true);
        // The object stays, but what it stands for changes between press and release, so the
        // release is no click. The press right after it comes too early as well; half a second
        // later the row answers again.
        row.Subject = 2;
        Press(false);
        Press(true);
        Press(false);
        Assert.Empty(told);
        Step(1, 0.5);
        Press(true);
        Press(false);
        Assert.Equal(["row"], told);
    }

    [Fact]
    public void A_click_may_close_its_own_dialog_and_the_rest_of_it_still_runs()
    {
        var button = Button("ok", 0);
        button.onClick.RemoveAll();
        button.onClick.Add(() =>
        {
            // The first listener clears the list and destroys the button while the event is still
            // running. The second must be called nevertheless, and the next click finds nothing.
            button.onClick.RemoveAll();
            button.GameObject.Destroy();
            told.Add("closed");
        });
        button.onClick.Add(() => told.Add("answered"));
        Click(50, 50);
        Click(50, 50);
        Assert.Equal(["closed", "answered"], told);
    }

    [Fact]
    public void A_row_that_is_switched_off_and_on_between_press_and_release_is_still_clicked()
    {
        var row = Button("row", 0);
        Move(50, 50);
        Press(true);
        // No step comes between off and on, and the press has to survive that: a list may refresh
        // its rows while the button is held.
        row.GameObject.SetActive(false);
        row.GameObject.SetActive(true);
        Press(false);
        Assert.Equal(["row"], told);
    }

    [Fact]
    public void A_drop_reaches_the_target_before_the_drag_ends_and_is_no_click()
    {
        var source = Area("source", 0, 0, 100, 100);
        source.GameObject.Add<Recorder>().Told = told;
        source.GameObject.Add<Engine.Widgets.Button>().onClick.Add(() => told.Add("click"));
        var target = Area("target", 200, 0, 100, 100);
        target.GameObject.Add<Recorder>().Told = told;
        Move(50, 50);
        Press(true);
        // Two units are too little to start a drag, so nothing is told yet. The move to 250 both
        // begins the drag and reports it once.
        Move(52, 50);
        Assert.Empty(told);
        Move(250, 50);
        Press(false);
        Assert.Equal(["source begins", "source dragged", "target takes source", "source ends"], told);
    }

    [Fact]
    public void A_text_that_ends_in_dots_is_found_under_the_mouse_unless_something_lies_on_it()
    {
        var row = Area("row", 100, 100, 100, 40);
        var text = new GameObject("name", row.GameObject).Add<Label>();
        text.Rect.Anchor = Anchor.Fill;
        (text.TakesPointer, text.IsCut, text.Wraps) = (false, true, false);
        text.Text = "Odo";
        Move(110, 110);
        Assert.Null(Pointers.FindShortened());
        text.Text = "Odo the Elder of the Highland";
        Step();
        Assert.Equal(text, Pointers.FindShortened());
        // Lies over the row and takes the pointer, so the label below counts as covered.
        Area("lid", 0, 0, 300, 300);
        Step();
        Assert.Null(Pointers.FindShortened());
    }

    [Fact]
    public void A_source_that_vanishes_in_mid_drag_drops_nothing()
    {
        var source = Area("source", 0, 0, 100, 100);
        source.GameObject.Add<Recorder>().Told = told;
        Area("target", 200, 0, 100, 100).GameObject.Add<Recorder>().Told = told;
        Move(50, 50);
        Press(true);
        Move(250, 50);
        // With the source gone, the target gets no drop and the source no end, and `Dragged` must
        // not go on pointing to it.
        source.GameObject.SetActive(false);
        Press(false);
        Assert.Equal(["source begins", "source dragged"], told);
        Assert.Null(Pointers.Dragged);
    }

    private Button Button(string name, float x)
    {
        var made = Area(name, x, 0, 100, 100).GameObject.Add<Button>();
        made.onClick.Add(() => told.Add(name));
        return made;
    }

    private sealed class Row : Component, IStandsFor
    {
        /// <summary>
        /// Compared between press and release to tell whether the row still shows the same thing.
        /// </summary>
        public object? Subject { get; set; } = 1;
    }

    private sealed class Recorder : Component, IBeginDrag, IDrag, IEndDrag, IDrop
    {
        /// <summary>
        /// The tests replace this list with their own, so that source and target write into one
        /// sequence.
        /// </summary>
        [RunTime] public List<string> Told = [];

        public void OnBeginDrag(PointerEvent pointer) => Told.Add($"{Name} begins");

        public void OnDrag(PointerEvent pointer) => Told.Add($"{Name} dragged");

        public void OnEndDrag(PointerEvent pointer) => Told.Add($"{Name} ends");

        /// <summary>
        /// Reads `Dragged` without a check, so the drop has to be reported while the source is
        /// still set.
        /// </summary>
        public void OnDrop(PointerEvent pointer) => Told.Add($"{Name} takes {pointer.Dragged!.Name}");
    }
}
