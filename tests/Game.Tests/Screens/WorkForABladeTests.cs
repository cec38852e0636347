/*
 * Follows the talk with Rhea from the first greeting to the last piece of work. The tests find her
 * among the spawned npcs, put quests straight into the hero's list and compare what her opening
 * dialog says and offers. Quests are never played: a kill or a completion is written into the
 * entry, so experience is not earned and has to be reckoned apart. Answers gives the choices that
 * are open to the hero at that moment.
 */
namespace Screens;

/// <summary>Whoever asks the guard captain for work is led on until the chief has fallen, and isn't a stranger to her.</summary>
public class WorkForABladeTests : ScreenTest
{
    [Fact]
    public void ThereIsMoreToDoUntilTheChiefHasFallen()
    {
        Enter();
        var rhea = Scenes.FindAll<NpcEntity>().Single(npc => npc.Identity.IsSpawned && npc.Graph!.Name == "Rhea");
        var hello = (NpcDialog)rhea.StartDialog!;
        // A set, so that a greeting heard again doesn't count twice.
        HashSet<string> greetings = [hello.DescribeTo(Hero)];
        string[] way =
        [
            "StrayForRhea", "FindForRhea", "WordWithJoss", "TollForRhea", "PoulticesForRhea", "BridgeForRhea", "WordWithBrom", "SignalForRhea",
            "HornsForRhea",
        ];
        var earned = 0;
        foreach (var quest in way)
        {
            // Starts at the lowest level the hero can have with what he has earned: 1 while that
            // is less than the first entry of ExpTree, else 2. It runs through level 8 and leaves
            // him at 9, where the greeting below is read.
            for (Hero.Level = earned < GameInstance.Singleton.ExpTree[0] ? 1 : 2; Hero.Level <= 8; Hero.Level++)
            {
                var offered = Answers(hello, rhea);
                var isOffered = offered.Exists(answer => answer.dialog is NpcDialog { quest: { } next } && next.Id == quest);
                // Exactly one of the two must hold: either the quest itself is offered, or the
                // answer that asks what comes next. Both at once, or neither, would leave the
                // player misled or stuck.
                Assert.True(isOffered != offered.Exists(answer => answer.title == "TALK_RHEA_ASK_NEXT"), $"{quest} at level {Hero.Level}");
            }
            Hero.Quests.Add(new() { dataId = BaseGameData.MakeDataId(quest), isComplete = true });
            earned += GameInstance.Quests[BaseGameData.MakeDataId(quest)].rewardExp;
            greetings.Add(hello.DescribeTo(Hero));
        }
        // Ten greetings are heard, one at first and one after each of the nine quests, and six of
        // them differ.
        Assert.Equal(6, greetings.Count);
    }

    [Theory]
    [InlineData(1, "StrayForRhea")]
    [InlineData(7, "SignalForRhea")]
    public void AStrangerIsFirstOfferedWhatIsWorthHisLevel(int level, string quest)
    {
        Enter();
        Hero.Level = level;
        var rhea = Scenes.FindAll<NpcEntity>().Single(npc => npc.Identity.IsSpawned && npc.Graph!.Name == "Rhea");
        // Answers that lead to no quest give null and are passed over, so the order of her menu
        // decides which quest is first.
        Assert.Equal(quest, Answers((NpcDialog)rhea.StartDialog!, rhea).Select(answer => (answer.dialog as NpcDialog)?.quest?.Id).First(id => id is not null));
    }

    [Fact]
    public void SheKnowsWhoWorksForHerAndWhoIsDone()
    {
        Enter();
        var hello = (NpcDialog)Scenes.FindAll<NpcEntity>().Single(npc => npc.Identity.IsSpawned && npc.Graph!.Name == "Rhea").StartDialog!;
        var stranger = hello.DescribeTo(Hero);
        var hunt = new CharacterQuest { dataId = BaseGameData.MakeDataId("StrayForRhea") };
        Hero.Quests.Add(hunt);
        var atWork = hello.DescribeTo(Hero);
        hunt.AddKillMonster(BaseGameData.MakeDataId("Wolf_MonsterCharacter"), 1);
        // The entry is written back after the kill, so that the list carries it. Index 0 relies on
        // the hero having no quest before this one.
        Hero.Quests[0] = hunt;
        Assert.Equal(3, new HashSet<string> { stranger, atWork, hello.DescribeTo(Hero) }.Count);
        Assert.Equal(LocalizeManager.Instance.GetText(hello.onceDone[0]), hello.DescribeTo(Hero));
    }

    [Fact]
    public void SheNeverThanksTwiceInTheSameWords()
    {
        Enter();
        var hello = (NpcDialog)Scenes.FindAll<NpcEntity>().Single(npc => npc.Identity.IsSpawned && npc.Graph!.Name == "Rhea").StartDialog!;
        var said = new List<string>();
        foreach (var (quest, foe) in new[] { ("StrayForRhea", "Wolf"), ("BridgeForRhea", "CampGuard") })
        {
            var hunt = new CharacterQuest { dataId = BaseGameData.MakeDataId(quest) };
            // Four kills are enough for either quest, so both are done but not yet handed in when
            // she speaks.
            hunt.AddKillMonster(BaseGameData.MakeDataId($"{foe}_MonsterCharacter"), 4);
            Hero.Quests.Add(hunt);
            // Taken from the whole menu and not through Answers, so it doesn't matter whether the
            // choice is open to the hero.
            var work = hello.menus.Select(answer => answer.dialog).OfType<NpcDialog>().First(dialog => dialog.quest?.Id == quest);
            said.AddRange([hello.DescribeTo(Hero), work.DescribeTo(Hero)]);
            // The quest is closed before the next round, or her greeting could still be about the
            // first one.
            hunt.isComplete = true;
            Hero.Quests[^1] = hunt;
        }
        // Two rounds with a greeting and a thanks each make four lines. The one at index 1 is the
        // thanks for the first quest.
        Assert.Equal(4, said.Distinct().Count());
        Assert.Contains("I say it once", said[1]);
    }

    /// <summary>
    /// FindChoices gives positions in the dialog's menus, which are turned into the answers
    /// themselves.
    /// </summary>
    private static List<NpcDialogMenu> Answers(NpcDialog dialog, NpcEntity npc) =>
        dialog.FindChoices(Hero, npc).Result.ConvertAll(choice => dialog.menus[choice]);
}
