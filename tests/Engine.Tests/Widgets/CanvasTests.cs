/*
 * Tests which widgets the pointer hits and what a canvas draws, and when. The tests build small
 * trees of widgets, then either ask Hits, which joins the names from front to back, or call
 * Canvases.Refresh and look at the canvas's Sheet, the list of triangles drawn. Counter notes its
 * name instead of drawing, which shows which rows were asked to draw.
 */
using System.Numerics;
using Engine;
using Engine.Pictures;
using Engine.Widgets;

public class CanvasTests : WidgetTest
{
    [Fact]
    public void Higher_canvases_are_hit_first_and_hidden_ones_not_at_all()
    {
        Area("low", 0, 0, 100, 100);
        var inner = RectTransform.Make("inner", canvas.GameObject).Add<Canvas>();
        ((RectTransform)inner.Transform).Anchor = Anchor.Fill;
        Area("nested", 0, 0, 100, 100, inner.GameObject);
        var dialog = Canvas.Make("dialog", 100);
        Area("high", 0, 0, 100, 100, dialog.GameObject);
        // 200 lifts the inner canvas above the dialog at 100. With null it falls back to its place
        // within its parent, below the dialog but still above "low".
        inner.Order = 200;
        Assert.Equal("nested high low", Hits());
        inner.Order = null;
        Assert.Equal("high nested low", Hits());
        // Switching off the canvas component is enough to take the widgets under it out of the
        // hits.
        inner.IsEnabled = false;
        Assert.Equal("high low", Hits());
        dialog.GameObject.SetActive(false);
        Assert.Equal("low", Hits());
    }

    [Fact]
    public void A_canvas_on_another_is_hit_where_it_was_moved_to()
    {
        var card = Area("card", 0, 0, 100, 100);
        card.GameObject.Add<Canvas>().Order = 5;
        Assert.Equal("card", Hits());
        // The pointer stays at (50, 50), so a card moved by 300 is no longer under it.
        card.AnchoredPosition += new Vector2(300, 0);
        Assert.Equal("", Hits());
        card.Position -= new Vector3(300, 0, 0);
        Assert.Equal("card", Hits());
    }

    [Fact]
    public void A_mask_cuts_off_and_a_group_lets_the_pointer_through()
    {
        var window = Area("window", 0, 0, 40, 100);
        window.GameObject.Add<Mask>();
        Area("content", 0, 0, 300, 100, window.GameObject);
        // The window is 40 wide, so at x = 50 the mask cuts off the content, although that reaches
        // to 300. At 20 both are hit.
        Assert.Equal("", Hits());
        Assert.Equal("content window", Hits(20));
        window.GameObject.Add<WidgetGroup>().TakesPointer = false;
        Assert.Equal("", Hits(20));
    }

    [Fact]
    public void Nothing_is_drawn_again_while_nothing_changes()
    {
        var area = Area("area", 0, 0, 100, 100);
        Canvases.Refresh();
        // The first Refresh has done the outstanding drawing, so a second one without changes must
        // leave the version as it is.
        var version = canvas.Sheet.Version;
        Canvases.Refresh();
        Assert.Equal(version, canvas.Sheet.Version);
        area.AnchoredPosition += Vector2.One;
        Canvases.Refresh();
        Assert.NotEqual(version, canvas.Sheet.Version);
    }

    [Fact]
    public void A_part_that_is_drawn_alone_looks_as_if_all_had_been_drawn()
    {
        Area("behind", 0, 0, 300, 100);
        var label = RectTransform.Make("number", canvas.GameObject).Add<Label>();
        label.Rect.Size = new Vector2(200, 30);
        label.Text = "98";
        var area = Area("before", 20, 20, 50, 50).GameObject.Get<Image>()!;
        Canvases.Refresh();
        // More digits than there is room for, none, and a part that wasn't seen at first.
        foreach (var text in new[] { "99", "100", "", "7", "123456789012", "5" })
        {
            label.Text = text;
            area.Colour = new Colour(text.Length / 12f, 0, 0);
            // Even lengths make the image invisible and odd ones bring it back, so its part of the
            // sheet comes and goes along with the label's.
            area.Opacity = text.Length % 2;
            Canvases.Refresh();
            var alone = Triangles(canvas.Sheet);
            // Up to here just the changed parts were marked. This forces a full redraw, whose
            // triangles must equal the earlier ones, order included.
            canvas.MarkForRedraw(null);
            Canvases.Refresh();
            Assert.Equal(Triangles(canvas.Sheet), alone);
        }
    }

    // Those with an area.
    private static List<(FlatVertex, FlatVertex, FlatVertex)> Triangles(DrawList list)
    {
        var found = new List<(FlatVertex, FlatVertex, FlatVertex)>();
        for (var i = 0; i < list.Indices.Length; i += 3)
        {
            var (a, b, c) = (list.Vertices[list.Indices[i]], list.Vertices[list.Indices[i + 1]], list.Vertices[list.Indices[i + 2]]);
            // A triangle whose first two corners coincide shows nothing, so the two ways of
            // drawing may differ in those.
            if (a.Position != b.Position)
                found.Add((a, b, c));
        }
        return found;
    }

    [Fact]
    public void Of_a_long_list_only_the_rows_in_view_are_drawn()
    {
        var view = Assets.Load<ScrollView>("Widgets/ScrollView")!.Copy(canvas.GameObject);
        for (var i = 0; i < 500; i++)
            new GameObject($"row {i}", view.Content.GameObject).Add<Counter>().Rect.Size = new Vector2(100, 20);
        // Halfway down 500 rows, which is why row 250 has to be among those drawn.
        view.Position = new Vector2(0, 0.5f);
        // Names is static and may hold rows from earlier drawing; emptied before the forced
        // redraw, it holds the rows of that one.
        Counter.Names.Clear();
        canvas.MarkForRedraw(null);
        Canvases.Refresh();
        Assert.InRange(Counter.Names.Count, 10, 14);
        Assert.Contains("row 250", Counter.Names);
    }

    [Fact]
    public void A_list_pales_only_where_an_edge_cuts_a_row()
    {
        var view = Assets.Load<ScrollView>("Widgets/ScrollView")!.Copy(canvas.GameObject);
        for (var i = 0; i < 20; i++)
            RectTransform.Make("row", view.Content.GameObject).Add<Image>().Rect.Size = new Vector2(100, 38);
        // Position 1 is the top end and 0 the bottom end. In the middle, both edges cut a row and
        // both pale.
        Assert.Equal((255, 255), OpacityAtEdges(1)); // five whole ones, but for a pixel
        Assert.Equal((0, 0), OpacityAtEdges(0.5f));
        Assert.Equal((255, 255), OpacityAtEdges(0));
        ((RectTransform)view.Transform).Height += 20;
        // With 20 more in height, the far edge now cuts a row: the bottom one at the top end, the
        // top one at the bottom end.
        Assert.Equal((255, 0), OpacityAtEdges(1));
        Assert.Equal((0, 255), OpacityAtEdges(0));

        (int Top, int Bottom) OpacityAtEdges(float position)
        {
            view.Position = new Vector2(0, position);
            Step();
            Canvases.Refresh();
            var left = view.Content.WorldRect.X;
            // Takes corners near the left side of the rows and sorts them by height. Y grows
            // upwards, so the last is the top edge and the first the bottom edge; the highest byte
            // of the colour is the opacity.
            var rows = canvas.Sheet.Vertices.ToArray().Where(corner => corner.Position.X < left + 50).OrderBy(corner => corner.Position.Y).ToArray();
            return ((int)(rows[^1].Colour >> 24), (int)(rows[0].Colour >> 24));
        }
    }

    [Fact]
    public void A_sheet_in_the_world_is_hit_where_the_camera_sees_it()
    {
        var camera = new GameObject("camera").Add<Camera>();
        camera.Transform.Position = new Vector3(0, 0, -10);
        var plate = Canvas.MakeInWorld("plate", null, new Vector2(200, 100));
        plate.Transform.Position = new Vector3(2, 0, 0);
        var area = Area("button", 0, 0, 200, 100, plate.GameObject);
        area.Anchor = Anchor.Fill;
        // The plate is 200 wide with its centre at x = 2, and its right edge lies at 3, so 100
        // units of the sheet make one in the world. 2.9 is inside, 3.1 outside.
        var pixel = camera.WorldToScreen(new Vector3(2.9f, 0.4f, 0));
        Assert.Equal("button", Hits(pixel.X, pixel.Y));
        pixel = camera.WorldToScreen(new Vector3(3.1f, 0.4f, 0));
        Assert.Equal("", Hits(pixel.X, pixel.Y));
    }

    /// <summary>
    /// The default point is the middle of the 100 by 100 areas that the tests lay out.
    /// </summary>
    private static string Hits(float x = 50, float y = 50)
    {
        var found = new List<GameObject>();
        Pointers.FindHits(new Vector2(x, y), found);
        return string.Join(' ', found.Select(item => item.Name));
    }

    private sealed class Counter : Graphic
    {
        public static readonly List<string> Names = [];

        protected override void Draw(Painter painter) => Names.Add(Name);
    }
}
