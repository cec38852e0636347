/*
 * Passes when School.Run returns at least 3; otherwise the failure prints every line it told, in
 * order.
 */
using System.Collections.Concurrent;

namespace Play;

public class SchoolTests
{
    [Fact]
    public void TheFirstLessonsAreLearntFromTheScreenAloneThoughTheGameIsKilledAtEach()
    {
        var told = new ConcurrentQueue<string>();
        Assert.True(School.Run(TutorialType.KillChickenTutorial, told.Enqueue) >= 3, string.Join("\n", told));
    }
}
