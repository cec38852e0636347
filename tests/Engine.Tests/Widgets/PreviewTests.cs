/*
 * Makes previews through the widget fixture and checks where the engine puts the Stage of each, by
 * its position in world space.
 */
using Engine;
using Engine.Widgets;

public class PreviewTests : WidgetTest
{
    /// <summary>Far from the origin, numbers are too coarse for a face.</summary>
    [Fact]
    public void What_is_shown_later_stands_no_farther_away()
    {
        var first = Make();
        var second = Make();
        Assert.True((first.Stage.Transform.Position - second.Stage.Transform.Position).Length() > 100, "both see each other");
        var place = second.Stage.Transform.Position;
        for (var i = 0; i < 50; i++)
        {
            second.GameObject.Destroy();
            Step();
            // The fiftieth replacement must land exactly where the first stood, so places of
            // destroyed previews are used again.
            second = Make();
        }
        Assert.Equal(place, second.Stage.Transform.Position);
    }

    private Preview Make() => Area("figure", 0, 0, 100, 100).GameObject.Add<Preview>();
}
