namespace Client.Tests;

public sealed class GalleryPictureTests
{
    /// <summary>What each of them shows in its middle, before green ground and blue sky.</summary>
    [PictureFact]
    public void Anything_opens_alone_by_its_name()
    {
        var wolf = Photo.Of("Models/Wolf").At(0.5f, 0.55f);
        Assert.True(wolf.Blue >= wolf.Green && wolf.Green < 170, $"a grey wolf: {wolf}");

        var tunic = Photo.Of("TravellerTunic").At(0.5f, 0.5f);
        Assert.True(tunic.Green > tunic.Red + 20 && tunic.Blue > tunic.Red, $"somebody wears the tunic: {tunic}");

        var fire = Photo.Of("BurningCampfire").At(0.5f, 0.45f);
        Assert.True(fire.Red > fire.Blue + 60, $"a fire burns: {fire}");

        var gallop = Photo.Of("BeastRun").At(0.5f, 0.55f);
        Assert.True(gallop.Blue >= gallop.Green && gallop.Green < 170, $"a wolf runs: {gallop}");
    }
}
