/*
 * Starts the main tutorial from a stored point in the middle and checks where the navigator sends
 * a hero who lacks a material. Each test writes the progress to Preferences before PlayAlone
 * enters the game, then waits for the tutorial manager. LessonTests.Follow plays on until a
 * condition holds, while Give or a changed bag alters what the hero owns. IsSentTo looks at the
 * navigator's tracking entries, so the tests judge the direction shown to the player and not the
 * tutorial's inner state.
 */
using Brevant;
using Engine.Storage;
using Engine.Widgets;

namespace Screens;

/// <summary>Things to be made for a lesson, by somebody who no longer has what the last lesson sent him for.</summary>
public class LostMaterialTests : ScreenTest
{
    /// <summary>
    /// The last flag tells whether the talk on the way has to name the material. With false nothing
    /// is demanded of the text; the route itself, giver first and fire afterwards, is checked for
    /// each row.
    /// </summary>
    [Theory]
    [InlineData(TutorialType.CollectMetarialAxeTutorial, "StonesForAnAxe", false, "stone_item", "Stone", false)] // killed before he was saved
    [InlineData(TutorialType.CollectMetarialAxeTutorial, "StonesForAnAxe", true, "stone_item", "Stone", true)]
    [InlineData(TutorialType.KillChickenTutorial, "Breakfast", true, "Chicken", "RawChicken", true)]
    [InlineData(TutorialType.CollectWaterTutorial, "PondWater", true, "Pool", "DirtyWaterBottle", true)]
    [InlineData(TutorialType.CreateAxeTutorial, "FirstAxe", true, "stone_item", "Stone", false)] // no axe, no tree
    public void HeIsSentForMoreAndThenToTheFire(TutorialType finished, string quest, bool isPaid, string giver, string material, bool isTold)
    {
        Preferences.SetString(MainTutorialManager.saveTutorialKey,
            Json.ToJson(new[] { new SaveTutorial { CharacterName = "Eve", TutorialTypeFinish = finished } }));
        Preferences.SetString(SideTutorialManager.saveSideTutorialkey, "[0,1,2,3,4,5,6]");
        var eve = NewCharacter("Guardian", "Eve");
        eve.Quests = [new() { dataId = BaseGameData.MakeDataId(quest), isComplete = isPaid }];
        PlayAlone(eve);
        StepUntil(() => TutorialManager.Instance.MainTutorialManager is not null, "no lessons");
        Give("Branch");
        Give("Bottle");
        // Follow asks its condition again and again, so the text of each popup met on the way is
        // collected, often several times over. For a search with Contains that does no harm, and a
        // missing popup adds nothing.
        var said = "";
        LessonTests.Follow(() =>
        {
            said += Scenes.FindFirst<DialogueSystemPopup>()?.GameObject.GetInChildren<Label>()?.Text;
            return IsSentTo(giver);
        });
        if (isTold) // to roast what he doesn't have would be no help
            Assert.Contains(GameInstance.Items[BaseGameData.MakeDataId(material)].Title, said);
        // The fire is checked before and after the gift: unmarked while the material is missing,
        // marked once it is there. Without the first check a fire that is marked from the start
        // would pass.
        Assert.False(IsSentTo("Campfire"));
        Give(material);
        LessonTests.Follow(() => IsSentTo("Campfire"));
        Assert.False(IsSentTo(giver));
    }

    [Fact]
    public void WithoutABottleNobodyIsSentForWater()
    {
        Preferences.SetString(MainTutorialManager.saveTutorialKey,
            Json.ToJson(new[] { new SaveTutorial { CharacterName = "Eve", TutorialTypeFinish = TutorialType.CookingMealTutorial } }));
        Preferences.SetString(SideTutorialManager.saveSideTutorialkey, "[0,1,2,3,4,5,6]");
        var eve = NewCharacter("Guardian", "Eve");
        // The bag is emptied before the game is entered and no bottle is given later, so the water
        // lesson can't be done.
        eve.NonEquipItems = [];
        PlayAlone(eve);
        StepUntil(() => TutorialManager.Instance.MainTutorialManager is not null, "no lessons");
        // The comparison goes by the order of the enum: it holds as soon as a lesson behind the
        // water lesson is current.
        LessonTests.Follow(() => TutorialManager.Instance.MainTutorialManager!.CurrentTutorial > TutorialType.BoilWaterTutoriaTutoriall);
        Assert.Empty(Hero.Quests);
    }

    [Fact]
    public void WhoFillsHisBottleAtTheWellIsntKeptAtThePool()
    {
        Preferences.SetString(MainTutorialManager.saveTutorialKey,
            Json.ToJson(new[] { new SaveTutorial { CharacterName = "Eve", TutorialTypeFinish = TutorialType.CookingMealTutorial } }));
        Preferences.SetString(SideTutorialManager.saveSideTutorialkey, "[0,1,2,3,4,5,6]");
        PlayAlone(NewCharacter("Guardian", "Eve"));
        StepUntil(() => TutorialManager.Instance.MainTutorialManager is not null, "no lessons");
        Give("Bottle");
        LessonTests.Follow(() => IsSentTo(Materials.Water));
        // The whole bag is replaced: the empty bottles go and five full ones come, without a visit
        // to the pool.
        Hero.NonEquipItems = [CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("water_bottle")], 1, 5)];
        StepUntil(() => TutorialManager.Instance.MainTutorialManager!.CurrentTutorial > TutorialType.BoilWaterTutoriaTutoriall, "he is kept there", 900);
        Assert.False(IsSentTo(Materials.Water));
        Assert.False(Assert.Single(Hero.Quests).isComplete); // he may still bring some
    }

    /// <summary>
    /// A place counts as a goal while the navigator has an entry under its id; Exists turns a
    /// missing entry into false.
    /// </summary>
    private static bool IsSentTo(string name) => NavigatorUIManager.Instance.GetNavigatorTrackingById(name).Exists();

    /// <summary>
    /// Needs the Hero, so it comes after PlayAlone. It adds two pieces of level 1.
    /// </summary>
    private static void Give(string item) => Hero.IncreaseItems(CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId(item)], 1, 2));
}
