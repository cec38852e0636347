/*
 * Checks how RectTransform turns anchors, margins, parents and canvas scale into rectangles on the
 * screen. The expected numbers rest on the 1280 x 720 screen that WidgetTest reports, with y
 * counted upwards from the lower edge.
 */
using System.Numerics;
using Engine;
using Engine.Devices;
using Engine.Widgets;

public class RectTransformTests : WidgetTest
{
    /// <summary>
    /// Margins read left, top, right, bottom. TopLeft gives y = 720 - 10 - 100 = 610, and
    /// BottomRight gives x = 1280 - 30 - 200 = 1050. An edge that stretches ignores the set size:
    /// 1280 - 10 - 30 = 1240 wide.
    /// </summary>
    [Theory]
    [InlineData(Anchor.TopLeft, "20 10 0 0", 20, 610, 200, 100)]
    [InlineData(Anchor.BottomRight, "0 0 30 40", 1050, 40, 200, 100)]
    [InlineData(Anchor.Centre, "0", 540, 310, 200, 100)]
    [InlineData(Anchor.TopEdge, "10 20 30 0", 10, 600, 1240, 100)]
    [InlineData(Anchor.Fill, "10 20 30 40", 10, 40, 1240, 660)]
    public void A_rectangle_keeps_to_its_side_of_the_screen(Anchor anchor, string margins, float x, float y, float width, float height)
    {
        var rect = (RectTransform)RectTransform.Make("area", canvas.GameObject).Transform;
        rect.Size = new Vector2(200, 100);
        rect.Anchor = anchor;
        rect.Margins = Margins.Parse(margins);
        Assert.Equal(new Rectangle(x, y, width, height), rect.WorldRect);
    }

    [Fact]
    public void The_world_position_is_a_pixel_and_the_anchored_one_is_in_units()
    {
        // 1920 / 1280 makes one unit 1.5 pixels, so 100 units stand at pixel 150, and pixel 300 is
        // 200 units.
        Screen.Report(1920, 1080);
        Step();
        var rect = Area("area", 100, 50, 40, 20);
        Assert.Equal(new Vector3(150, 75, 0), rect.Position);
        rect.Position = new Vector3(300, 300, 0);
        Assert.Equal(new Vector2(200, 200), rect.AnchoredPosition);
        Assert.Equal(new Rectangle(300, 300, 60, 30), rect.WorldRect);
    }

    [Fact]
    public void Changing_the_parent_keeps_the_place_on_the_screen_or_in_the_parent()
    {
        var left = Area("left", 0, 0, 300, 300);
        var right = Area("right", 600, 100, 300, 300);
        var child = Area("child", 10, 20, 50, 50, left.GameObject);
        child.SetParent(right);
        Assert.Equal(new Vector3(10, 20, 0), child.Position);
        // Only the anchored numbers survive here: the child kept (-590, -80) from standing at (10,
        // 20) under a parent at (600, 100).
        child.SetParent(left, keepWorld: false);
        Assert.Equal(new Vector2(-590, -80), child.AnchoredPosition);
        Assert.Equal(new Vector3(-590, -80, 0), child.Position);
    }

    [Fact]
    public void Copies_take_their_place_in_the_new_parent()
    {
        var source = Area("source", 10, 10, 100, 100);
        var inner = (RectTransform)new GameObject("inner", source.GameObject).Transform;
        inner.Anchor = Anchor.Fill;
        inner.Margins = new Margins(5);
        var copy = (RectTransform)source.GameObject.Copy(canvas.GameObject).Transform;
        copy.Width = 200;
        // The copied margins work against the copy's own parent: 200 - 5 - 5 = 190, while the
        // source's inner area stays at 90.
        Assert.Equal(new Vector2(190, 90), ((RectTransform)copy.Children[0]).Size);
        Assert.Equal(new Vector2(90, 90), inner.Size);
    }
}
