/*
 * Checks that quests tied to lessons are paid, dropped or left open correctly when the lessons are
 * skipped, outdated, given up or interrupted. Begin writes the saved progress to the preferences,
 * prepares the character Eve and enters the game, so it has to come before anything that uses Hero
 * or Progress. The tests then alter Hero directly, with items, objectives or death, and step the
 * game until the quest system has caught up. Open lists the quests still unfinished, which most
 * assertions compare by id.
 */
using Brevant;
using Engine.Storage;

namespace Screens;

/// <summary>Whatever becomes of a lesson, its quest is paid once the work is done.</summary>
public class LessonQuestTests : ScreenTest
{
    private static SaveTutorial Progress => TutorialManager.Instance.MainTutorialManager!.GetCurrentSave();

    [Fact]
    public void WhoOwnsAndKnowsEverythingGetsEveryReward()
    {
        Begin(null, "[0,1,2,3]", eve => eve.Level = 5);
        foreach (var id in (string[])["Branch", "DirtyWaterBottle", "Comfrey", "wooden_spear",
            "basic_armor", "StoneAxe", "StonePickaxe", "StoneKnife", "bag_basic_pouch"])
            Give(id, id == "Branch" ? 5 : 2);
        Give("Stone", 1); // fewer than the axe takes, which she has
        Hero.Attributes = [.. Hero.Attributes.Select(attribute => new CharacterAttribute { dataId = attribute.dataId, amount = 1 })];
        Hero.Skills = [.. Hero.Skills.Select(skill => new CharacterSkill { dataId = skill.dataId, level = 1 })];
        FoundOut.Note(FoundOut.Home);
        // The callback runs again on each attempt, so quests handed out along the way are
        // completed too, not just those held at the start.
        LessonTests.Follow(() =>
        {
            // The pattern looks at the first task only and passes over quests without tasks.
            // Collecting is left out because the items given above have to satisfy it by
            // themselves.
            foreach (var quest in Hero.Quests.Where(quest => !quest.isComplete
                && quest.GetQuest()!.GetTasks(0) is [{ taskType: not QuestTaskType.CollectItem }, ..]))
                quest.ObjectiveCompleted = quest.GetQuest()!.CacheObjectiveIds.ToDictionary(id => id, _ => 9);
            return Progress.TutorialTypeFinish == TutorialType.KillBearTutorial;
        });
        ESideTutorialType[] asides =
            [ESideTutorialType.CraftBagPart1Tutorial, ESideTutorialType.CraftBagPart2Tutorial, ESideTutorialType.HomeActivationTutorial];
        var quests = QuestPlayerManager.instance!;
        // Collects the names of unpaid lessons, so that a failure says which ones they are. The
        // range up to KillBearTutorial relies on the numeric order of the enum.
        var unpaid = Enum.GetValues<TutorialType>()
            .Where(lesson => lesson <= TutorialType.KillBearTutorial && !quests.CheckIsQuestCompelete(lesson)).Select(lesson => $"{lesson}")
            .Concat(asides.Where(lesson => !quests.CheckIsQuestCompelete(lesson)).Select(lesson => $"{lesson}"));
        Assert.Equal("", string.Join(' ', unpaid));
    }

    [Fact]
    public void WorkThatNobodyTeachesAnyMoreIsStillPaidAndCanBeGivenUp()
    {
        // The short lessons were another character's.
        string[] left = ["Firewood", "APouch", "AHouse", "TheBoard"];
        // Six quests are taken before the game starts: the four in left, Breakfast and
        // WhatYouDrop. The last must be gone after the first steps, while Breakfast stays without
        // counting as left behind.
        Begin(TutorialType.CreateSpearTutorial, "[0,1,2,3,4,5,6]", eve => eve.Quests = [.. left.Append("Breakfast").Append("WhatYouDrop").Select(Take)]);
        Step(40);
        Assert.Equal([.. left, "Breakfast"], Open()); // nobody will tell her now what she might drop
        Assert.Equal(left, Hero.Quests.Select(quest => quest.GetQuest()!).Where(TutorialManager.Instance.IsLeftBehind).Select(quest => quest.Id));
        Give("Branch", 5);
        Hero.OnCraftDone(GameInstance.Items[BaseGameData.MakeDataId("bag_basic_pouch")], 1, "");
        FoundOut.Note(FoundOut.Home);
        Step(20);
        // Branches, pouch and home between them finish three of the four. Descending order puts
        // "TheBoard" before "Breakfast", so the result doesn't depend on how the quests are
        // stored.
        Assert.Equal(["TheBoard", "Breakfast"], Open().OrderDescending());
        Assert.NotNull(Scenes.FindFirst<TutorialRewardPopup>()); // else it would end unnoticed
        // The board's quest needs a talk with Tilda; nothing done before this could finish it.
        TalkTo("Tilda");
        Step(15);
        Assert.Equal(["Breakfast"], Open());
    }

    [Fact]
    public void ASmallLessonWhoseQuestIsGivenUpDoesntBeginAgain()
    {
        // Has to be stored before Begin, so that the lesson is found already under way when the
        // game starts.
        Preferences.SetString(TemplateTutorialManager.saveTutorialTemplatekey, """[{"CharacterName":"Eve","QuestId":"ThreeBoulders","state":2}]""");
        Begin(TutorialType.LearnAboutAutoCombat, "[0,1,2,3,4,5,6]", eve => (eve.Level, eve.Quests) = (3, [Take("ThreeBoulders")]));
        StepUntil(() => Scenes.FindFirst<NavigatorPopup>() is not null, "she isn't led on", 150);
        Step(5);
        QuestPlayerManager.instance!.RequestAbandonQuest(QuestPlayerManager.instance.GetQuestById("ThreeBoulders"));
        StepUntil(() => Scenes.FindFirst<DialogueSystemPopup>() is not null, "nobody says goodbye");
        Assert.Equal("[]", Preferences.GetString(TemplateTutorialManager.saveTutorialTemplatekey));
        // Dying and coming back gives the lessons another occasion to start, and the abandoned
        // quest must not return with them.
        Hero.CurrentHp = 0;
        Hero.Killed(Hero.GetInfo());
        Step(40);
        Click(First<DeadDialogPopup>().respawnButton!);
        Step(100);
        Assert.DoesNotContain("ThreeBoulders", Open());
    }

    [Fact]
    public void NobodyTeachesInTheMiddleOfAnEvent()
    {
        Begin(null, "[0,1,2,3,4,5,6]", _ => { });
        var countryside = BaseGameNetworkManager.CurrentMapInfo;
        BaseGameNetworkManager.CurrentMapInfo = GameInstance.MapInfos.Values.First(map => map is ITimedMap);
        Step(200);
        Assert.Null(Scenes.FindFirst<DialogueSystemPopup>());
        // Putting the map back shows that the timed map alone kept the lesson away: the same
        // character is taught soon after.
        BaseGameNetworkManager.CurrentMapInfo = countryside;
        StepUntil(() => Scenes.FindFirst<DialogueSystemPopup>() is not null, "nobody teaches her at home");
    }

    private static IEnumerable<string> Open() => Hero.Quests.Where(quest => !quest.isComplete).Select(quest => quest.GetQuest()!.Id);

    private static CharacterQuest Take(string quest) => new() { dataId = BaseGameData.MakeDataId(quest) };

    private static void Give(string item, int amount) => Hero.IncreaseItems(CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId(item)], 1, amount));

    /// <summary>
    /// A null for finished means that no long lesson is done yet, and played is the saved list of
    /// side lessons. Both, and whatever prepare changes, must be in place before PlayAlone; the
    /// wait at the end keeps callers from reaching for a manager that isn't there yet.
    /// </summary>
    private void Begin(TutorialType? finished, string played, Action<PlayerCharacterData> prepare)
    {
        Preferences.SetString(MainTutorialManager.saveTutorialKey,
            Json.ToJson(new[] { new SaveTutorial { CharacterName = "Eve", TutorialTypeFinish = finished } }));
        Preferences.SetString(SideTutorialManager.saveSideTutorialkey, played);
        var eve = NewCharacter("Guardian", "Eve");
        prepare(eve);
        PlayAlone(eve);
        StepUntil(() => TutorialManager.Instance.MainTutorialManager is not null, "no lessons");
    }
}
