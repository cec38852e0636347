namespace Client.Tests;

public sealed class GalleryPictureTests
{
    /// <summary>What each of them shows in its middle, before green ground and blue sky.</summary>
    [PictureFact]
    public void Anything_opens_alone_by_its_name()
    {
        var wolf = Photo.Of("Models/Wolf").At(0.5f, 0.55f);
        Assert.True(wolf.Red > wolf.Green + 15, $"a brown wolf: {wolf}");

        var tunic = Photo.Of("Models/TravellerTunic").At(0.48f, 0.7f);
        Assert.True(tunic.Green > tunic.Red + 20 && tunic.Blue > tunic.Red, $"somebody wears the tunic: {tunic}");

        // Flames leave gaps, each time elsewhere.
        var fire = Photo.Of("BurningCampfire");
        var flames = Enumerable.Range(0, 15).Select(i => fire.At(0.44f + i % 5 * 0.03f, 0.4f + i / 5 * 0.05f)).ToArray();
        Assert.Contains(flames, spot => spot.Red > spot.Blue + 60);

        var gallop = Photo.Of("BeastRun").At(0.5f, 0.55f);
        Assert.True(gallop.Red > gallop.Green + 15, $"a wolf runs: {gallop}");
    }
}
