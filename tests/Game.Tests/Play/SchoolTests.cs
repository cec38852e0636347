namespace Play;

public class SchoolTests
{
    [Fact]
    public void TheFirstLessonsAreLearntFromTheScreenAloneThoughTheGameIsKilledAtEach()
    {
        var told = new List<string>();
        Assert.True(School.Run(TutorialType.CreateSpearTutorial, told.Add) >= 3, string.Join("\n", told));
    }
}
