using Brevant;
using Engine.Storage;

namespace Screens;

/// <summary>Things to be made for a lesson, by somebody who no longer has what the last lesson sent him for.</summary>
public class LostMaterialTests : ScreenTest
{
    [Theory]
    [InlineData(TutorialType.CollectMetarialAxeTutorial, "StonesForAnAxe", false, "stone_item", "Stone")] // killed before he was saved
    [InlineData(TutorialType.CollectMetarialAxeTutorial, "StonesForAnAxe", true, "stone_item", "Stone")]
    [InlineData(TutorialType.KillChickenTutorial, "Breakfast", true, "Chicken", "RawChicken")]
    [InlineData(TutorialType.CollectWaterTutorial, "PondWater", true, "Pool", "DirtyWaterBottle")]
    [InlineData(TutorialType.CreateAxeTutorial, "FirstAxe", true, "stone_item", "Stone")] // no axe, no tree
    public void HeIsSentForMoreAndThenToTheFire(TutorialType finished, string quest, bool isPaid, string giver, string material)
    {
        Preferences.SetString(MainTutorialManager.saveTutorialKey,
            Json.ToJson(new[] { new SaveTutorial { CharacterName = "Eve", TutorialTypeFinish = finished } }));
        Preferences.SetString(SideTutorialManager.saveSideTutorialkey, "[0,1,2,3,4,5,6]");
        var eve = NewCharacter("Guardian", "Eve");
        eve.Quests = [new() { dataId = BaseGameData.MakeDataId(quest), isComplete = isPaid }];
        PlayAlone(eve);
        StepUntil(() => TutorialManager.Instance.MainTutorialManager is not null, "no lessons");
        Give("Branch");
        LessonTests.Follow(() => IsSentTo(giver));
        Assert.False(IsSentTo("Campfire"));
        Give(material);
        LessonTests.Follow(() => IsSentTo("Campfire"));
        Assert.False(IsSentTo(giver));
    }

    private static bool IsSentTo(string name) => NavigatorUIManager.Instance.GetNavigatorTrackingById(name).Exists();

    private static void Give(string item) => Hero.IncreaseItems(CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId(item)], 1, 2));
}
