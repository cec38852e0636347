/*
 * Plays a character into the world and reads the labels on the screen to see what he is told on
 * arrival. Each test enters, stops the host and enters again, so that what was noted or greeted
 * before must decide the second text. Local functions pick the label by a phrase and give an empty
 * string when no label has it.
 */
using Engine.Widgets;

namespace Screens;

public class FirstWordsTests : ScreenTest
{
    [Fact]
    public void NobodyIsSentForWhatHeHasDone()
    {
        var ada = NewCharacter("Guardian", "Ada");
        ada.Level = 7;
        Assert.StartsWith("A chief and his guards", Enter(), StringComparison.Ordinal);
        SlainChiefs.Note(Hero, GameInstance.MonsterCharacters.Values.Single(foe => foe.Id == "CampChief_MonsterCharacter"));
        Assert.Equal("Joss, by the lake, takes you to the highlands.", EnterAgain());
        FoundOut.Note("TEXT_NEW_DAWN_1"); // there
        Assert.Equal("", EnterAgain());

        string EnterAgain()
        {
            Manager.StopHost();
            Step(5);
            // The next entry plays the character as he was saved, so the noted deeds have to
            // survive saving and loading.
            ada = GameInstance.Singleton.SaveSystem.LoadCharacters().Single();
            return Enter();
        }

        string Enter()
        {
            PlayAlone(ada);
            Step(60);
            return Scenes.FindAll<Label>().Select(label => label.Text)
                .FirstOrDefault(text => text.Contains("the village. Their camp", StringComparison.Ordinal) || text.Contains("takes you to", StringComparison.Ordinal)) ?? "";
        }
    }

    [Fact]
    public void WhoeverComesToANewTownIsGreetedOnce()
    {
        var ada = NewCharacter("Guardian", "Ada");
        var town = GameInstance.MapInfos["Map01_New_Dawn_MapInfo"];
        (ada.CurrentMapName, ada.CurrentPosition) = (town.Id, town.StartPosition);
        ada.Level = 6;
        var words = Greet();
        // The level comes from the quest itself. The test needs it above the 6 given to her, or
        // the greeting would not speak of a later level.
        var work = GameInstance.Quests[BaseGameData.MakeDataId("RootsForWren")].requirement.minLevel;
        Assert.Contains($"From level {work} on Wren", words, StringComparison.Ordinal);
        Manager.StopHost();
        Step(5);
        Assert.Equal("", Greet());
        // Exactly the required level is enough: the text changes from a promise to an offer while
        // she stays in the game.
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
