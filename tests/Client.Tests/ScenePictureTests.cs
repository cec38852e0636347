/*
 * Photographs named scenes and judges them by the colour at single points. Points run from 0 to 1,
 * and the second number grows upwards, so 0.79 lies above the middle. Describe and Name turn three
 * points into words for the block scenes, while the other tests compare channel values with some
 * margin.
 */
namespace Client.Tests;

public class ScenePictureTests
{
    [PictureFact]
    public void The_picture_shows_the_objects_of_the_scene_where_they_stand() =>
        Assert.Equal("red left, green above, yellow right", Describe(Photo.Of("Blocks")));

    [PictureFact]
    public void Without_objects_there_is_nothing_to_see() =>
        Assert.Equal("nothing left, nothing above, nothing right", Describe(Photo.Of("Nothing")));

    [PictureFact]
    public void A_dialog_is_a_dark_panel_with_one_golden_button()
    {
        var photo = Photo.Of("Dialogs");
        var (red, green, blue) = photo.At(0.631f, 0.43f);
        // Gold is told by the order of the channels, and the brightness keeps a dull brown from
        // passing.
        Assert.True(red > green && green > blue && red > 180, $"button {red} {green} {blue}");
        (red, green, blue) = photo.At(0.45f, 0.6f);
        // If even the strongest channel stays under 80, the point is dark whatever its hue.
        Assert.True(Math.Max(red, Math.Max(green, blue)) < 80, $"panel {red} {green} {blue}");
    }

    [PictureFact]
    public void A_wall_is_darker_where_it_meets_the_ground()
    {
        var photo = Photo.Of("Samples/Wall");
        var (foot, middle) = (photo.At(0.547f, 0.15f), photo.At(0.547f, 0.445f));
        Assert.True(foot.Green < middle.Green - 15, $"foot {foot}, middle {middle}");
    }

    /// <summary>
    /// For example, (200, 180, 40) is yellow, since red and green both exceed 80 and neither is
    /// twice the other; a grey (90, 90, 90) is nothing.
    /// </summary>
    private static string Describe(Photo photo) =>
        $"{Name(photo.At(0.26f, 0.5f))} left, {Name(photo.At(0.5f, 0.79f))} above, {Name(photo.At(0.74f, 0.5f))} right";

    // By hue alone, so that light and haze may change.
    private static string Name((byte Red, byte Green, byte Blue) colour) => colour switch
    {
        var (red, green, blue) when red > 2 * green && red > 2 * blue => "red",
        var (red, green, blue) when green > 2 * red && green > 2 * blue => "green",
        var (red, green, blue) when red > 2 * blue && green > 2 * blue => "yellow",
        _ => "nothing",
    };
}
