/*
 * Tests an input field from the keyboard's side: who receives letters, how keys that arrive within
 * one frame are kept in order, what each content type lets through, and how selection and
 * clipboard work. The constructor puts a fresh field on the canvas for each test and records its
 * change and end events in `told`. `Keyboard.Set` and `Keyboard.Type` only queue input, and `Step`
 * lets the engine consume it. Calls without a step between them therefore stand for one long
 * frame.
 */
using Engine;
using Engine.Devices;
using Engine.Widgets;

public class InputFieldTests : WidgetTest
{
    private readonly InputField field;
    private readonly List<string> told = [];

    public InputFieldTests()
    {
        field = Assets.Load<InputField>("Widgets/InputField")!.Copy(canvas.GameObject);
        field.onValueChanged.Add(text => told.Add($"changed {text}"));
        field.onEndEdit.Add(text => told.Add($"ended {text}"));
    }

    [Fact]
    public void Typing_goes_to_the_field_that_was_clicked_until_enter()
    {
        // Nothing has the focus yet, so these letters vanish, as do those after Enter. The left
        // arrow puts the caret between a and b, which is why é lands in the middle.
        Type("lost");
        Click(640, 360);
        Assert.True(field.IsFocused && Focus.IsTyping);
        Type("ab");
        Tap(Key.LeftArrow);
        Type("é");
        Tap(Key.Enter);
        Type("lost");
        Assert.Equal(["changed a", "changed ab", "changed aéb", "ended aéb"], told);
        Assert.False(Focus.IsTyping);
    }

    [Fact]
    public void Letters_that_came_in_one_long_frame_with_their_enter_press_nothing_else()
    {
        field.Activate();
        // No step runs in this loop, so both letters and the Enter wait together. The field must
        // use them up in order, and game code asking for M must not see it in any of the following
        // frames.
        foreach (var key in new[] { Key.M, Key.M, Key.Enter })
        {
            Keyboard.Set(key, true);
            Keyboard.Set(key, false);
            if (key == Key.M)
                Keyboard.Type('m');
        }
        for (var frame = 0; frame < 3; frame++)
        {
            Step();
            Assert.False(Keyboard.WentDown(Key.M));
        }
        Assert.Equal(("mm", false), (field.Text, Focus.IsTyping));
    }

    [Fact]
    public void A_space_at_the_end_of_a_long_line_is_typed_like_any_other()
    {
        field.Activate();
        Type("a line that is far too long for this field ");
        Assert.EndsWith("field ", field.Text);
    }

    [Fact]
    public void The_end_of_a_long_line_is_seen_while_it_is_typed()
    {
        field.Activate();
        // Far wider than the field, with the caret sent to the end. Hiding the label must lower
        // the number of indices drawn, which proves that some of its letters were in the picture
        // before.
        field.Text = new string('m', 200);
        field.MoveTextEnd(false);
        canvas.MarkForRedraw(null);
        Canvases.Refresh();
        var before = canvas.Sheet.Indices.Length;
        field.Label.Opacity = 0;
        canvas.MarkForRedraw(null);
        Canvases.Refresh();
        Assert.True(canvas.Sheet.Indices.Length < before);
    }

    [Fact]
    public void A_field_may_be_written_to_before_it_has_a_size()
    {
        ((RectTransform)field.Transform).Size = default;
        // With no room at all the field still has to place its caret and accept letters.
        field.Activate();
        Type("ab");
        Assert.Equal("ab", field.Text);
    }

    [Fact]
    public void What_is_typed_after_an_enter_reaches_what_it_leads_to()
    {
        var next = Assets.Load<InputField>("Widgets/InputField")!.Copy(canvas.GameObject);
        field.onEndEdit.Add(_ => next.Activate());
        field.Activate();
        // All three wait in the same frame. The b has to be held back until Enter has ended the
        // first field and `onEndEdit` has activated the next one; otherwise it would be lost or
        // land in the wrong text.
        Keyboard.Type('a');
        Keyboard.Set(Key.Enter, true);
        Keyboard.Type('b');
        Step(2);
        Assert.Equal(("a", "b"), (field.Text, next.Text));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_takes_a_press_has_its_end_too(bool isQuestion)
    {
        // Both takers are done after the press: the question removes itself and the field stops
        // editing. The release must stay hidden all the same, or the game would get the end of a
        // press it never saw begin.
        if (isQuestion)
            KeyTakers.Add(new Question());
        else
            field.Activate();
        Keyboard.Set(Key.Escape, true);
        Step();
        Assert.False(Keyboard.WentDown(Key.Escape) || Keyboard.IsHeld(Key.Escape));
        Keyboard.Set(Key.Escape, false);
        Step();
        Assert.False(Keyboard.WentUp(Key.Escape));
    }

    [Fact]
    public void A_press_is_for_the_question_on_top_even_if_another_is_newer()
    {
        // `lower` registers last, yet the canvas with 100 goes before the one with 90. So `upper`
        // hears the first step, and `lower` only the two after its removal.
        var upper = Canvas.Make("upper", 100).GameObject.Add<Listener>();
        var lower = Canvas.Make("lower", 90).GameObject.Add<Listener>();
        KeyTakers.Add(upper);
        KeyTakers.Add(lower);
        Step();
        KeyTakers.Remove(upper);
        Step(2);
        Assert.Equal((1, 2), (upper.Heard, lower.Heard));
    }

    private sealed class Listener : Component, IKeyTaker
    {
        public int Heard { get; private set; }

        public void TakeKeys() => Heard++;
    }

    /// <summary>
    /// Removes itself while it is being called, so the list of takers has to bear a change in the
    /// middle of a frame.
    /// </summary>
    private sealed class Question : IKeyTaker
    {
        public void TakeKeys() => KeyTakers.Remove(this);
    }

    [Fact]
    public void Escape_gives_the_text_back_and_a_click_elsewhere_keeps_it()
    {
        field.SetSilently("old");
        field.Activate();
        Type("new");
        Tap(Key.Escape);
        Assert.Equal(("old", false), (field.Text, field.IsFocused));
        // Activating selects the whole text, so "new" replaces "old" further down instead of being
        // added to it. Ending with Enter at once leaves the text alone.
        field.Activate();
        Tap(Key.Enter);
        Assert.False(field.IsFocused);
        field.Activate();
        Type("new");
        Click(10, 10);
        Assert.Equal(("new", "ended new", false), (field.Text, told[^1], field.IsFocused));
    }

    /// <summary>
    /// The integer keeps only a leading minus. The decimal turns a comma into a point and drops a
    /// second one. The name loses its leading space, its doubled space and the digit, and gets
    /// capitals at the start of words and small letters after them. The address keeps one @ and no
    /// space.
    /// </summary>
    [Theory]
    [InlineData(ContentType.IntegerNumber, "-1a2-3.4", "-1234")]
    [InlineData(ContentType.DecimalNumber, "1,5.2", "1.52")]
    [InlineData(ContentType.Alphanumeric, "a b-1é", "ab1")]
    [InlineData(ContentType.Name, " nGuyễn  văn an2", "Nguyễn Văn An")]
    [InlineData(ContentType.EmailAddress, "a@b c@d.e", "a@bcd.e")]
    [InlineData(ContentType.Pin, "12x3", "123")]
    public void A_field_takes_only_what_its_type_allows(ContentType type, string typed, string text)
    {
        field.ContentType = type;
        field.Activate();
        Type(typed);
        Assert.Equal(text, field.Text);
    }

    [Fact]
    public void Selected_text_is_replaced_copied_and_pasted_up_to_the_limit()
    {
        field.SetSilently("one two");
        field.CharacterLimit = 9;
        field.Activate();
        field.Select(4, 7);
        // Cutting leaves "one " with 4 characters. The first paste makes 7; the second would make
        // 10 and is cut to the limit of 9.
        Shortcut(Key.X);
        Assert.Equal(("one ", "two"), (field.Text, Clipboard.Text));
        Shortcut(Key.V);
        Shortcut(Key.V);
        Assert.Equal("one twotw", field.Text);
        // The letter waits in the same frame as Ctrl+A, which is handled first: x then replaces
        // everything. The other way round, the full field would have refused it.
        Keyboard.Type('x');
        Shortcut(Key.A);
        Assert.Equal("x", field.Text);
    }

    [Fact]
    public void A_password_is_neither_shown_nor_copied()
    {
        // The clipboard is shared between tests, so it is set here to show that copying leaves it
        // alone.
        Clipboard.Text = "";
        field.ContentType = ContentType.Password;
        field.Text = "secret";
        field.Activate();
        Shortcut(Key.A);
        Shortcut(Key.C);
        Assert.Equal(("••••••", ""), (field.Label.Text, Clipboard.Text));
    }

    private static void Type(string text)
    {
        // One step for each letter, so each gets its own change event.
        foreach (var letter in text)
        {
            Keyboard.Type(letter);
            Step();
        }
    }

    private static void Tap(Key key)
    {
        Keyboard.Set(key, true);
        Step();
        Keyboard.Set(key, false);
        Step();
    }

    private static void Shortcut(Key key)
    {
        // Ctrl stays down over both steps of the tap; its release is only seen in the next step.
        Keyboard.Set(Key.LeftCtrl, true);
        Tap(key);
        Keyboard.Set(Key.LeftCtrl, false);
    }
}
