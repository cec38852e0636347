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
        inner.Order = 200;
        Assert.Equal("nested high low", Hits());
        inner.Order = null;
        Assert.Equal("high nested low", Hits());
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
        var version = canvas.Sheet.Version;
        Canvases.Refresh();
        Assert.Equal(version, canvas.Sheet.Version);
        area.AnchoredPosition += Vector2.One;
        Canvases.Refresh();
        Assert.NotEqual(version, canvas.Sheet.Version);
    }

    [Fact]
    public void Of_a_long_list_only_the_rows_in_view_are_drawn()
    {
        var view = Assets.Load<ScrollView>("Widgets/ScrollView")!.Copy(canvas.GameObject);
        for (var i = 0; i < 500; i++)
            new GameObject($"row {i}", view.Content.GameObject).Add<Counter>().Rect.Size = new Vector2(100, 20);
        view.Position = new Vector2(0, 0.5f);
        Counter.Drawn.Clear();
        canvas.MarkForRedraw();
        Canvases.Refresh();
        Assert.InRange(Counter.Drawn.Count, 10, 14);
        Assert.Contains("row 250", Counter.Drawn);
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
        var pixel = camera.WorldToScreen(new Vector3(2.9f, 0.4f, 0));
        Assert.Equal("button", Hits(pixel.X, pixel.Y));
        pixel = camera.WorldToScreen(new Vector3(3.1f, 0.4f, 0));
        Assert.Equal("", Hits(pixel.X, pixel.Y));
    }

    private static string Hits(float x = 50, float y = 50)
    {
        var found = new List<GameObject>();
        Pointers.FindHits(new Vector2(x, y), found);
        return string.Join(' ', found.Select(item => item.Name));
    }

    private sealed class Counter : Graphic
    {
        public static readonly List<string> Drawn = [];

        protected override void Draw(Painter painter) => Drawn.Add(Name);
    }
}
