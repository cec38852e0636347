namespace Play;

public class MarathonTests
{
    [Theory]
    [InlineData("Guardian")]
    [InlineData("Hunter")]
    public void TenMinutesGoWellThoughTheGameIsKilledInBetween(string className)
    {
        var marathon = new Marathon(10, className, _ => { });
        Assert.True(marathon.ExitCode == 0 && marathon.Errors == "", marathon.Errors);
        var (saved, known) = marathon.Halfway("levels");
        Assert.InRange(saved, known, known + 2);
        Assert.InRange(marathon.AtTheEnd("levels"), 3, 8);
        Assert.InRange(marathon.Together("kills"), 40, 300);
        Assert.InRange(marathon.Together("finds"), 10, 500);
    }
}
