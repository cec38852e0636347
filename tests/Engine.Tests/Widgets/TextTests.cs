/*
 * Checks text from markup to pixels: which tags are read, where lines break, how wide text is, and
 * how glyphs look when traced at small sizes. Most tests make a Label on the fixture's canvas and
 * read its Shaped layout, which holds the final text, the glyphs and the lines. The helper Lines
 * lays a label out at a given width and gives back the text of each line. Widths are measured from
 * sample words instead of written as numbers, so the tests hold for the metrics of the font in
 * use.
 */
using System.Numerics;
using Engine;
using Engine.Widgets;

public class TextTests : WidgetTest
{
    [Theory]
    [InlineData("Xin chào <color=red>Việt <color=#00ff00>Nam</color></color>!", "Xin chào Việt Nam!")]
    [InlineData("a<br>b", "a\nb")]
    [InlineData("1 < 2 <b>x</b> <color=nothing>", "1 < 2 <b>x</b> <color=nothing>")]
    [InlineData("</color>", "</color>")]
    public void Known_tags_are_taken_out_and_everything_else_is_text(string text, string shown) =>
        Assert.Equal(shown, Markup.Read(text, []));

    [Fact]
    public void Ranges_have_the_sign_of_the_language_whoever_writes_them()
    {
        var label = Label("5~8, ~5, <color=red>1.5</color>~2%");
        // The ~ before 5 has no number in front of it and so is no range. It must stay as it is
        // when the sign changes below, while 1.5~2 is found across the end of a colour tag.
        Assert.Equal("5~8, ~5, 1.5~2%", label.Shaped.Text);
        TextFormat.SetSigns(".", ",", '–');
        // The text was not set again, so a change of signs alone must make the label shape itself
        // anew.
        Assert.Equal("5–8, ~5, 1.5–2%", label.Shaped.Text);
    }

    [Fact]
    public void Tags_in_the_text_of_others_do_nothing_and_take_no_room()
    {
        var foreign = "<color=red>System</color><br>";
        var label = Label("");
        // The outer tag is the label's own and has to work, while the neutralized ones must show
        // as letters. The second label reads no tags at all and so gives the width that those
        // letters should have.
        label.Text = $"<color=accent>{Markup.Neutralize(foreign)}</color>";
        var plain = Label("");
        plain.HasTags = false;
        plain.Text = foreign;
        Assert.Equal(plain.PreferredWidth, label.PreferredWidth, 2);
        // A <br> that still worked would make a second line.
        Assert.Single(label.Shaped.Lines);
    }

    [Fact]
    public void Marks_stand_on_their_letters_and_make_no_text_wider()
    {
        // A consonant with a vowel and a tone above it, and letters composed of three signs.
        Assert.Equal(Label("น").PreferredWidth, Label("นี้").PreferredWidth, 2);
        // Both strings spell the same two letters, once composed and once as base letters with
        // combining marks, and must take the same width.
        Assert.Equal(Label("\u1ec7\u1eef").PreferredWidth, Label("e\u0323\u0302u\u031b\u0303").PreferredWidth, 2);
        // Glyph 0 is what a font shows for a character it lacks.
        Assert.All(Label("Tiếng Việt ที่นี่มีน้ำ").Shaped.Glyphs, glyph => Assert.NotEqual(0u, glyph.Id));
    }

    [Fact]
    public void Titles_have_letters_of_their_own_but_lines_as_high_as_others_and_figures_that_stand_in_line()
    {
        var plain = Label("Ẫn 0123456789");
        var title = Label(plain.Text);
        title.Weight = Weight.Title;
        Assert.NotEqual(plain.Shaped.Glyphs[0].Face, title.Shaped.Glyphs[0].Face);
        Assert.Equal(plain.PreferredHeight, title.PreferredHeight);
        const int Size = 100;
        var figures = title.Shaped.Glyphs.Where(glyph => char.IsDigit(title.Text[glyph.Place]));
        // At a size of 100 a figure may reach at most 5 pixels below the baseline, which rules out
        // old-style figures with hanging tails.
        Assert.All(figures, figure => Assert.InRange(Reach(figure).Bottom, -5, 0));
        // The capital with two marks rises above the nominal size but must stay under the ascent,
        // or it would run into the line above. The extra 1 allows for rounding to whole pixels.
        Assert.InRange(Reach(title.Shaped.Glyphs[0]).Top, Size, title.Shaped.Ascent * Size + 1);

        static (float Bottom, float Top) Reach(Glyph glyph)
        {
            // The picture is one byte for each pixel, row after row, so its length divided by its
            // width is its height. The corner is the lower left one, measured from the baseline.
            var picture = glyph.Face.Trace(glyph.Id, Size, 0, out var corner, out var width);
            return (corner.Y, corner.Y + picture.Length / width);
        }
    }

    [Fact]
    public void No_single_word_is_left_for_the_last_line_of_a_short_text_but_what_one_types_stays_where_it_is()
    {
        var label = Label("Your share of what everybody here earns.");
        // All but the last word fits here, so filling lines greedily leaves "earns." alone, as the
        // typed label below shows.
        var width = label.MeasureText("Your share of what everybody here").X;
        Assert.Equal(["Your share of what", "everybody here earns."], Lines(label, width));
        label.IsTyped = true;
        Assert.Equal(["Your share of what everybody here", "earns."], Lines(label, width));
        label.IsTyped = false;
        label.Text = "A Donaudampfschiff";
        // The width has room for the long word only, so the single last word can't be helped.
        Assert.Equal(["A", "Donaudampfschiff"], Lines(label, label.MeasureText("Donaudampfschiff").X));
    }

    /// <summary>
    /// The second argument is only a ruler: its measured width is the room for a line. It may end
    /// inside a word, as in "my bundle", to leave a little less room than the next word needs. The
    /// bars part the expected lines.
    /// </summary>
    [Theory]
    [InlineData("Ten guests, one soup, no chicken. I need three.", "Ten guests, one soup, no chicken. I", "Ten guests, one soup, no chicken.|I need three.")]
    [InlineData("No! I need three chickens, all of them plucked.", "I need three chickens,", "No!|I need three chickens,|all of them plucked.")]
    [InlineData("One is here. Two are gone. Three sleep.", "One is here. Two are gone.", "One is here. Two are gone.|Three sleep.")]
    [InlineData("Roasts and boils. It eats wood, and a lot.", "Roasts and boils. It ea", "Roasts and boils. It|eats wood, and a lot.")]
    [InlineData("Costs approx. five of the coins here", "Costs approx. five of the", "Costs approx. five|of the coins here")]
    [InlineData("It opens only where one is safe, as in the village", "It opens only where one is safe, as in", "It opens only where one is safe,|as in the village")]
    [InlineData("Arrows and bread in my bundles, for gold too", "Arrows and bread in my bundle", "Arrows and bread in|my bundles, for gold too")]
    [InlineData("You have only 5 minutes to go", "You have only 5 minut", "You have only|5 minutes to go")]
    [InlineData("Your house opens from level 5, where one is safe", "Your house opens from level", "Your house opens from|level 5, where one is safe")]
    public void Lines_end_where_thoughts_do_if_that_takes_no_more_of_them(string text, string widest, string lines)
    {
        var label = Label(text);
        Assert.Equal(lines.Split('|'), Lines(label, label.MeasureText(widest).X));
    }

    [Theory]
    [InlineData("five", "four five")]
    [InlineData("a b", "four a b")]
    [InlineData("one two on. I two m b", "I two m b")]
    public void Also_a_long_text_ends_with_no_stump(string end, string lastLine)
    {
        // Each repetition fills one line exactly, so the ending would start a line of its own.
        // With "five" the line before has to give up its "four", which makes the last line "four
        // five".
        var label = Label($"{string.Join(' ', Enumerable.Repeat("one two three four", 8))} {end}");
        Assert.Equal(lastLine, Lines(label, label.MeasureText("one two three four").X)[^1]);
    }

    [Fact]
    public void Words_with_a_space_inside_stay_on_one_line_if_they_have_room_there()
    {
        var label = Label("Bạn phải Kiên nhẫn");
        label.IsTyped = true;
        var (wide, narrow) = (label.MeasureText("Bạn phải Kiên").X, label.MeasureText("nhẫn").X);
        Assert.Equal(["Bạn phải Kiên", "nhẫn"], Lines(label, wide));
        // Entries are parted by commas, also across a line break, and match whatever the case:
        // "kiên nhẫn" holds "Kiên nhẫn!" together.
        SpacedWords.Set("bao giờ,\nkiên nhẫn, một");
        try
        {
            label.Text += "!";
            Assert.Equal(["Bạn phải", "Kiên nhẫn!"], Lines(label, wide));
            label.Text = "Hãy chọn một việc";
            Assert.Equal(["Hãy chọn", "một việc"], Lines(label, label.MeasureText("Hãy chọn một").X));
            label.Text = "Kiên nhẫn";
            // Only one half fits in this width, so the pair is split after all.
            Assert.Equal(["Kiên", "nhẫn"], Lines(label, narrow));
        }
        finally
        {
            // The list is static and would change the line breaks of later tests, so it is set
            // back even if an assertion fails.
            SpacedWords.Set("");
        }
    }

    [Fact]
    public void Lines_break_at_spaces_and_never_before_a_mark()
    {
        var label = Label("one two three");
        var width = label.MeasureText("one two").X;
        Assert.Equal(["one two", "three"], Lines(label, width));
        // One pixel less and "one two" no longer fits, nor does the longer "two three", so each
        // word gets its own line.
        Assert.Equal(["one", "two", "three"], Lines(label, width - 1));
        // Thai puts no spaces between words, so breaks fall inside the run of letters. A line that
        // began with a mark would part it from its consonant.
        foreach (var line in Lines(Label("ที่นี่มีน้ำตกที่สวยที่สุด"), 40))
            Assert.False(LineBreaks.IsMark(line[0]), line);
    }

    [Theory]
    [InlineData("Mill", false)]
    [InlineData("Land of the dead kings, and of others", true)]
    [InlineData("แดนราชาผู้ล่วงลับ", false)]
    public void Letters_on_a_board_stay_on_it_and_can_be_read_from_both_sides(string text, bool isSqueezed)
    {
        var words = new GameObject("Words").Add<Inscription>();
        words.Text = text;
        var mesh = words.Mesh!;
        // A long text is shrunk until it nearly fills the width, hence the higher lower bound of
        // 0.45. Short ones may be narrower, but none may pass about half a unit to either side.
        Assert.InRange(mesh.HalfSize.X, isSqueezed ? 0.45f : 0.1f, 0.51f);
        Assert.InRange(mesh.HalfSize.Y, 0.01f, 0.12f);
        // Only the first VertexCount entries are looked at, as the array may be longer than the
        // mesh.
        var corners = mesh.Vertices[..mesh.VertexCount];
        Assert.Equal(corners.Count(corner => corner.Normal.Z > 0), corners.Count(corner => corner.Normal.Z < 0));
        // Both signs agree when a corner in front faces the front and one behind faces the back,
        // so neither side shows mirrored letters.
        Assert.All(corners, corner => Assert.True(corner.Normal.Z * corner.Position.Z > 0));
    }

    [Fact]
    public void A_label_changes_with_its_text_its_width_and_its_limits()
    {
        var label = Label("short");
        label.Text = "a much longer text than before";
        label.Rect.Size = new Vector2(100, 200);
        var height = label.PreferredHeight;
        Assert.Equal(label.MeasureText(label.Text, 100).Y, height);
        label.Rect.Width = 400;
        Assert.True(label.PreferredHeight < height);
        label.Rect.Size = new Vector2(100, 20);
        // A smallest size lets the label shrink its letters to fit the height of 20.
        label.Smallest = 6;
        Assert.InRange(label.ShownSize, 6, 12);
        // MeasureText is taken to measure at size 16, so the room is scaled up and the result down
        // again. At a shown size of 8, the text is measured in a width of 200 and its height
        // halved.
        Assert.True(label.MeasureText("a much longer text than before", 100 * 16 / label.ShownSize).Y * label.ShownSize / 16 <= 20);
    }

    [Theory]
    [InlineData(Weight.Regular)]
    [InlineData(Weight.Bold)]
    [InlineData(Weight.Title)]
    public void Marks_stand_clear_of_the_letter_and_of_each_other_in_every_size(Weight weight)
    {
        var label = Label("ấềổắẫ Ấ Ể");
        label.Weight = weight;
        foreach (var glyph in label.Shaped.Glyphs.Where(glyph => label.Text[glyph.Place] != ' '))
            for (var size = 12; size < 40; size++)
                Assert.True(CountParts(glyph, size) == 3, $"{label.Text[glyph.Place]} in {size}");

        // Counts the bands of inked rows from top to bottom. A letter with two marks has three if
        // an empty row lies between each. Pixels fainter than 20 count as empty, so soft edges
        // don't join the parts.
        static int CountParts(Glyph glyph, int size)
        {
            var picture = glyph.Face.Trace(glyph.Id, size, 0, out _, out var width);
            // Starting as empty makes ink in the very first row count as a part.
            var (parts, wasEmpty) = (0, true);
            for (var row = 0; row < picture.Length; row += width)
            {
                var isEmpty = !picture.Slice(row, width).ContainsAnyInRange((byte)20, byte.MaxValue);
                if (wasEmpty && !isEmpty)
                    parts++;
                wasEmpty = isEmpty;
            }
            return parts;
        }
    }

    [Theory]
    [InlineData(Weight.Regular)]
    [InlineData(Weight.Bold)]
    public void The_tail_of_a_g_is_closed_below(Weight weight)
    {
        var label = Label("g");
        label.Weight = weight;
        var glyph = label.Shaped.Glyphs[0];
        for (var size = 12; size < 40; size++)
        {
            var picture = glyph.Face.Trace(glyph.Id, size, 0, out var corner, out var width);
            var tail = new List<byte>();
            // Takes the middle column of the rows below the baseline. With 12 rows and a corner at
            // -3 these are rows 9 to 11.
            for (var row = picture.Length / width + (int)corner.Y; row < picture.Length / width; row++)
                tail.Add(picture[row * width + width / 2]);
            // The faintest pixel is the hollow of the tail. The last two rows are left out, as the
            // ink fades there and would pass for a hollow. Below it a stroke must be darker by
            // more than 80, which is the closed bottom. At least three rows are needed, as Min
            // throws on none.
            var hollow = tail.IndexOf(tail.SkipLast(2).Min());
            Assert.True(tail.Skip(hollow).Max() > tail[hollow] + 80, $"{size}: {string.Join(' ', tail)}");
        }
    }

    private Label Label(string text)
    {
        var made = new GameObject("label", canvas.GameObject).Add<Label>();
        made.Text = text;
        return made;
    }

    private static List<string> Lines(Label label, float width)
    {
        // Called for its effect: it lays the text out in this width, and Shaped is read only
        // afterwards.
        label.GetPreferredHeight(width);
        var layout = label.Shaped;
        // Lines count in glyphs, the text in characters, and marks make the two differ. One past
        // the last glyph stands for the end of the text.
        int Place(int glyph) => glyph < layout.Glyphs.Count ? layout.Glyphs[glyph].Place : layout.Text.Length;
        return [.. layout.Lines.Select(line => layout.Text[Place(line.First)..Place(line.First + line.Count)].Trim())];
    }
}
