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
        ada.Level = 6;
        var words = Greet();
        var work = GameInstance.Quests[BaseGameData.MakeDataId("RootsForWren")].requirement.minLevel;
        Assert.Contains($"From level {work} on Wren", words, StringComparison.Ordinal);
        Manager.StopHost();
        Step(5);
        Assert.Equal("", Greet());
        Hero.Level = work;
        Step(60);
        Assert.StartsWith("Wren has work for you", Read(), StringComparison.Ordinal);

        string Greet()
        {
            PlayAlone(ada);
            Step(60);
            return Read();
        }

        static string Read() => Scenes.FindAll<Label>().Select(label => label.Text).FirstOrDefault(text => text.Contains("work for you", StringComparison.Ordinal)) ?? "";
    }
}
