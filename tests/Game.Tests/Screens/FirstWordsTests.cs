using Engine.Widgets;

namespace Screens;

public class FirstWordsTests : ScreenTest
{
    [Fact]
    public void WhoeverComesToANewTownIsGreetedOnce()
    {
        var ada = NewCharacter("Guardian", "Ada");
        var town = GameInstance.MapInfos["Map01_New_Dawn_MapInfo"];
        (ada.CurrentMapName, ada.CurrentPosition) = (town.Id, town.StartPosition);
        Assert.True(IsGreeted());
        Manager.StopHost();
        Step(5);
        Assert.False(IsGreeted());

        bool IsGreeted()
        {
            PlayAlone(ada);
            Step(60);
            return Scenes.FindAll<Label>().Any(label => label.Text.StartsWith("Tam waves", StringComparison.Ordinal));
        }
    }
}
