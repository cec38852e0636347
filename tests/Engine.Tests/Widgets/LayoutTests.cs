/*
 * Checks the sizes and places that columns, rows, grids and panels give to their children, with
 * sums that can be done by hand. Changes to a tree of rectangles take effect when
 * `LayoutQueue.Run` is called, or `Step` for panels that follow their page, so a test changes
 * something, runs the layout and then measures. Y grows upwards and `Bottom` measures from the
 * lower edge of the parent, so the last child of a fitted column lies at 0. The helpers fix the
 * numbers behind the sums: a column of 200 by 100 with gaps of 10, and children 10 wide.
 */
using System.Numerics;
using Engine;
using Engine.Widgets;

public class LayoutTests : WidgetTest
{
    [Fact]
    public void A_column_places_its_active_children_from_the_top_and_grows_with_them()
    {
        var column = Column();
        column.GameObject.Add<FitToContent>();
        var (one, two, three) = (Child(column, 20), Child(column, 30), Child(column, 40));
        LayoutQueue.Run();
        // 20 + 30 + 40 and two gaps of 10 make 110. Without the middle child one gap goes as well:
        // 20 + 40 + 10 = 70. The destroyed child must not leave a gap either, hence 40.
        Assert.Equal((110f, 90f, 50f, 0f), (column.Height, Bottom(one, column), Bottom(two, column), Bottom(three, column)));
        two.GameObject.SetActive(false);
        LayoutQueue.Run();
        Assert.Equal((70f, 50f, 0f), (column.Height, Bottom(one, column), Bottom(three, column)));
        one.GameObject.Destroy();
        LayoutQueue.Run();
        Assert.Equal(40f, column.Height);
    }

    [Theory]
    [InlineData(false, 70)]
    [InlineData(true, 60)]
    public void What_has_no_length_leaves_a_gap_unless_its_column_closes_them(bool closes, float height)
    {
        var column = Column();
        column.GameObject.Add<FitToContent>();
        (column.GameObject.Get<ColumnLayout>()!.Spacing, column.GameObject.Get<ColumnLayout>()!.ClosesGaps) = (10, closes);
        // The middle child has height 0. With its gap kept the sum is 20 + 10 + 0 + 10 + 30 = 70;
        // closed, one gap of 10 remains and the sum is 60.
        var (one, _, three) = (Child(column, 20), Child(column, 0), Child(column, 30));
        LayoutQueue.Run();
        Assert.Equal((height, height - 20, 0f), (column.Height, Bottom(one, column), Bottom(three, column)));
    }

    [Fact]
    public void A_part_that_its_group_ignores_arranges_what_is_in_it()
    {
        var column = Column();
        var aside = Child(column, 20);
        // The outer column skips this child, but the layout must still go down into it. Its own
        // column has no spacing set, so 30 + 40 gives 70.
        aside.GameObject.Add<LayoutElement>().IsIgnored = true;
        aside.GameObject.Add<ColumnLayout>();
        aside.GameObject.Add<FitToContent>();
        var (one, two) = (Child(aside, 30), Child(aside, 40));
        LayoutQueue.Run();
        Assert.Equal((70f, 40f, 0f), (aside.Height, Bottom(one, aside), Bottom(two, aside)));
        // Setting a height is enough to queue the parent again; nothing else asks for it here.
        two.Height = 50;
        LayoutQueue.Run();
        Assert.Equal(80f, aside.Height);
    }

    [Fact]
    public void What_changes_its_place_moves_there()
    {
        var column = Column();
        var (one, two) = (Child(column, 20), Child(column, 30));
        LayoutQueue.Run();
        var top = Bottom(one, column);
        // An index beyond the end means the last place. `two` with its 30 now begins where `one`
        // with its 20 began, so it ends 10 below the old mark; a gap of 10 and the 20 of `one`
        // follow, which makes 40.
        one.SiblingIndex = int.MaxValue;
        LayoutQueue.Run();
        Assert.Equal((top - 10, top - 40), (Bottom(two, column), Bottom(one, column)));
    }

    [Fact]
    public void What_is_left_out_later_gives_its_room_back()
    {
        var column = Column();
        var (one, two) = (Child(column, 20), Child(column, 30));
        var element = one.GameObject.Add<LayoutElement>();
        LayoutQueue.Run();
        var before = Bottom(two, column);
        // Changing the flag on an existing element has to trigger a new layout. `two` moves up by
        // the height of 20 and the gap of 10.
        element.IsIgnored = true;
        LayoutQueue.Run();
        Assert.Equal(30f, Bottom(two, column) - before);
    }

    [Fact]
    public void What_is_shown_later_gets_its_room()
    {
        var column = Column();
        column.GameObject.Add<FitToContent>();
        var (one, two) = (Child(column, 20), Child(column, 30));
        // Hidden during the first run, so the column must notice when it is shown and must not
        // have squeezed its height of 30 meanwhile.
        two.GameObject.SetActive(false);
        LayoutQueue.Run();
        two.GameObject.SetActive(true);
        LayoutQueue.Run();
        Assert.Equal((60f, 20f, 30f), (column.Height, one.Height, two.Height));
    }

    [Fact]
    public void A_row_shares_what_is_left_and_shrinks_labels_when_there_is_too_little()
    {
        var row = Area("row", 0, 0, 300, 40);
        row.GameObject.Add<RowLayout>().Spacing = 10;
        var icon = Child(row, 40);
        icon.Width = 40;
        var text = new GameObject("text", row.GameObject).Add<Label>();
        text.Text = "A rather long name for a small sword that nobody has ever used";
        var rest = Child(row, 40);
        rest.GameObject.Add<LayoutElement>().GrowWidth = 1;
        LayoutQueue.Run();
        // Of 300, the icon takes 40, the last child 10 and the two gaps 20, which leaves 230 for a
        // label that would like more. The child that grows gets nothing extra as long as the label
        // is short of room.
        Assert.Equal((40f, 10f, 230f), (icon.Width, rest.Width, MathF.Round(text.Rect.Width)));
        text.Text = "short";
        LayoutQueue.Run();
        // Now there is room to spare, and the growing child fills it: the three widths and the
        // gaps of 20 add up to 300 again.
        Assert.Equal(300, icon.Width + text.Rect.Width + rest.Width + 20, 0.01);
    }

    [Fact]
    public void A_wrapped_text_in_a_nested_group_makes_everything_around_it_higher()
    {
        var outer = Column();
        outer.GameObject.Add<FitToContent>();
        var inner = (RectTransform)new GameObject("inner", outer.GameObject).Transform;
        inner.GameObject.Add<ColumnLayout>().Padding = new Margins(8);
        var text = new GameObject("text", inner.GameObject).Add<Label>();
        text.Text = "one";
        LayoutQueue.Run();
        var before = outer.Height;
        // Only the innermost text changes. Its new height depends on the width that the columns
        // give it, and must then travel up through `inner` to `outer`, with the padding of 8 above
        // and below added.
        text.Text = "a text that needs several lines in such a narrow column";
        LayoutQueue.Run();
        Assert.True(outer.Height > before * 2);
        Assert.Equal(text.PreferredHeight + 16, outer.Height, 0.01);
    }

    [Fact]
    public void A_window_takes_the_room_that_a_panel_has_left_and_shows_the_top_of_what_it_holds()
    {
        var panel = Column();
        panel.GameObject.Add<FitToContent>().MostHeight = 200;
        var window = (RectTransform)new GameObject("window", panel.GameObject).Transform;
        // Not squeezing lets the text keep its full height inside, while the least height of 1
        // allows the window itself to shrink far below it.
        window.GameObject.Add<ColumnLayout>().Squeezes = false;
        window.GameObject.Add<LayoutElement>().MinHeight = 1;
        var text = new GameObject("text", window.GameObject).Add<Label>();
        text.Text = "one";
        var button = Child(panel, 40);
        LayoutQueue.Run();
        Assert.Equal(text.PreferredHeight, window.Height, 0.01);
        text.Text = string.Join('\n', Enumerable.Repeat("one", 50));
        LayoutQueue.Run();
        // The panel stops at 200 and the button keeps its 40 at the foot, so the window is left
        // with 150. The fifty lines stick out at the bottom, as their top edge is still that of
        // the window.
        Assert.Equal((200f, 0f, 40f), (panel.Height, Bottom(button, panel), button.Height));
        Assert.Equal(text.PreferredHeight, text.Rect.Height, 0.01);
        Assert.Equal(window.WorldRect.Top, ((RectTransform)text.Transform).WorldRect.Top, 0.01);
    }

    [Fact]
    public void What_fits_itself_to_its_text_does_so_also_within_a_list()
    {
        var column = Column();
        var picture = Child(column, 50);
        // The picture between column and badge has no layout of its own, so the run has to pass
        // through it to reach the badge.
        var badge = new GameObject("badge", picture.GameObject);
        badge.Add<RowLayout>();
        badge.Add<FitToContent>().Choose(true, false);
        var text = new GameObject("text", badge).Add<Label>();
        text.Text = "12";
        LayoutQueue.Run();
        Assert.Equal(text.PreferredWidth, ((RectTransform)badge.Transform).Width, 0.01);
    }

    [Fact]
    public void A_grid_fills_lines_with_as_many_cells_as_fit()
    {
        var grid = Area("grid", 0, 0, 215, 300);
        var layout = grid.GameObject.Add<GridLayout>();
        (layout.CellSize, layout.Spacing) = (new Vector2(50), new Vector2(5));
        var cells = Enumerable.Range(0, 5).Select(_ => Child(grid, 1)).ToArray();
        LayoutQueue.Run();
        // Four cells of 50 and three gaps of 5 fill the 215 exactly, so the fourth still fits at x
        // = 165. The fifth starts a new line at 300 - 50 - 5 - 50 = 195. The children's own size
        // of 10 by 1 is overridden.
        Assert.Equal(new Rectangle(165, 250, 50, 50), cells[3].WorldRect);
        Assert.Equal(new Rectangle(0, 195, 50, 50), cells[4].WorldRect);
    }

    [Fact]
    public void A_cell_of_a_grid_arranges_what_stands_in_it()
    {
        var grid = Area("grid", 0, 0, 200, 100);
        grid.GameObject.Add<GridLayout>().CellSize = new Vector2(100, 50);
        var cell = Child(grid, 1);
        cell.GameObject.Add<RowLayout>().Spacing = 10;
        var (_, second) = (Child(cell, 20), Child(cell, 20));
        LayoutQueue.Run();
        // The cell lies at the top left, from y = 50. Its first child spans 0 to 10, and after the
        // gap of 10 the second starts at 20; both are stretched to the 50 of the cell.
        Assert.Equal(new Rectangle(20, 50, 10, 50), second.WorldRect);
    }

    [Fact]
    public void A_panel_ends_below_the_page_it_shows()
    {
        var panel = Area("panel", 0, 100, 300, 10);
        panel.Anchor = Anchor.TopLeft;
        var height = panel.GameObject.Add<HighAsContent>();
        height.MostHeight = 500;
        // Both pages exist from the start, but only the active one may count for the height.
        var (full, empty) = (Page(panel), Page(panel));
        full.GameObject.SetActive(false);
        var hint = Child(empty, 30);
        hint.Anchor = Anchor.TopEdge;
        hint.Height = 30;
        Step();
        Assert.Equal(50 + 30 + 20 + 46, panel.Height); // head, hint, air, foot

        Turn(from: empty, to: full);
        var list = Assets.Load<ScrollView>("Widgets/ScrollView")!.Copy(full.GameObject);
        ((RectTransform)list.Transform).Anchor = Anchor.Fill;
        ((RectTransform)list.Transform).Margins = new Margins(0, 10, 0, 46);
        for (var i = 0; i < 5; i++)
            Child((RectTransform)list.Content, 38);
        Step();
        Assert.Equal(50 + 10 + 5 * 40 - 2 + 6 + 46, panel.Height);

        var reached = panel.Height;
        Turn(from: full, to: empty);
        Assert.Equal(146, panel.Height);

        // From here the panel keeps the greatest height it has reached while it stays open.
        // Switching it off and on forgets that height, so the empty page brings it back to 146.
        height.OnlyGrows = true;
        Turn(from: empty, to: full);
        Turn(from: full, to: empty);
        Assert.Equal(reached, panel.Height);
        panel.GameObject.SetActive(false);
        panel.GameObject.SetActive(true);
        Step();
        Assert.Equal(146, panel.Height);

        Turn(from: empty, to: full);
        // With 25 rows the content alone is 25 * 40 - 2 = 998 high, so `MostHeight` decides.
        for (var i = 0; i < 20; i++)
            Child((RectTransform)list.Content, 38);
        Step();
        Assert.Equal(500, panel.Height);
    }

    [Fact]
    public void A_panel_that_opens_in_the_middle_of_a_frame_is_as_high_as_its_content_when_it_is_drawn()
    {
        RectTransform panel = null!;
        // The posted action runs within the coming step and not here, so `panel` is null until
        // then. A single step has to build the page and also measure it, without a second frame to
        // catch up.
        MainLoop.Post(() =>
        {
            panel = Area("panel", 0, 100, 300, 10);
            panel.Anchor = Anchor.TopLeft;
            panel.GameObject.Add<HighAsContent>();
            Page(panel);
        });
        Step();
        Assert.Equal(50 + 46, panel.Height);
    }

    /// <summary>Below a head of 50, with a button at its foot.</summary>
    private static RectTransform Page(RectTransform panel)
    {
        var page = Child(panel, 10);
        page.Anchor = Anchor.Fill;
        page.Margins = new Margins(0, 50, 0, 0);
        // 36 and the 10 below it make the 46 that the sums above count for the foot.
        var foot = Child(page, 36);
        foot.Anchor = Anchor.BottomEdge;
        foot.Margins = new Margins(0, 0, 0, 10);
        foot.Height = 36;
        return page;
    }

    private static void Turn(RectTransform from, RectTransform to)
    {
        // The old page goes first, so no step sees both pages active.
        from.GameObject.SetActive(false);
        to.GameObject.SetActive(true);
        Step();
    }

    private RectTransform Column()
    {
        // The height of 100 stays unless a test adds `FitToContent`.
        var column = Area("column", 0, 0, 200, 100);
        column.GameObject.Add<ColumnLayout>().Spacing = 10;
        return column;
    }

    private static float Bottom(RectTransform child, RectTransform parent) => child.WorldRect.Y - parent.WorldRect.Y;

    private static RectTransform Child(RectTransform parent, float height)
    {
        var rect = (RectTransform)new GameObject("child", parent.GameObject).Transform;
        rect.Size = new Vector2(10, height);
        return rect;
    }
}
