using Brevant;
using Engine.Devices;
using Engine.Widgets;

namespace Screens;

/// <summary>Whoever is led to what a quest asks for is told the key that takes it.</summary>
public class GatheringTests : ScreenTest
{
    private static readonly string[] tools = ["WoodAxe", "StonePickaxe"];

    private static List<string> Hints =>
        [.. Scenes.FindAll<WorkHint>().Single().GameObject.GetAllInChildren<KeyCap>().Where(cap => cap.GameObject.ActiveInHierarchy)
            .Select(cap => cap.GameObject.GetInChildren<Label>()!.Text)];

    [Fact]
    public void TheWayToWhatQuestsWantEndsWhereItsKeyIsShownAndWorks()
    {
        Enter();
        Hero.Level = 30;
        Hero.IsImmune = true;
        foreach (var tool in tools)
            Hero.IncreaseItems([CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId(tool)])]);
        EndBeasts();
        List<string> found = [], faults = [];
        foreach (var quest in GameInstance.Quests.Values.OrderBy(quest => quest.Id))
        {
            var tasks = quest.GetTasks(0);
            var index = Array.FindIndex(tasks, task => task.taskType is QuestTaskType.Harvest or QuestTaskType.CollectItem);
            if (index < 0 || tasks[index].itemAmount.item is { } made && Materials.IsMadeAtFire(made))
                continue;
            var entry = new CharacterQuest { dataId = quest.DataId };
            Hero.Quests = [entry];
            if (QuestPlaces.Of(entry).Place is not { } place)
                continue;
            Hero.Teleport(Errand.FindGround(place + new Vector3(0, 0, -9)), Quaternion.Identity, true);
            Step(20);
            Errand.Go(QuestPlaces.Of(entry));
            var controller = (BrevantCharacterController)BasePlayerCharacterController.Singleton!;
            for (var i = 0; i < 300 && controller.SelectedGameEntity is not (ItemDropEntity or HarvestableEntity); i++)
                Step();
            if (controller.SelectedGameEntity is not { } thing)
            {
                faults.Add($"{quest.Id}: he is led to nothing");
                continue;
            }
            Step(20);
            if (thing is HarvestableEntity work && controller.FindPlantAtHand() is null && !controller.IsReadyFor(work))
            {
                Assert.Equal(["I"], Hints);
                TakeToolFor(work, controller);
            }
            if (Hints is not [var key])
                faults.Add($"{quest.Id}: at {thing.Title} he reads '{string.Join(' ', Hints)}'");
            else if (!Work(Enum.Parse<Key>(key), () => entry.GetProgress(Hero, index, out _) > 0))
                faults.Add($"{quest.Id}: {key} doesn't take {thing.Title}");
            else
                found.Add(thing.Title);
        }
        Assert.Empty(faults);
        Assert.Superset(new HashSet<string> { "Berry bush", "Oak", "Boulder", "Wheat" }, found.ToHashSet());
    }

    private static void TakeToolFor(HarvestableEntity work, BrevantCharacterController controller)
    {
        foreach (var tool in tools)
        {
            Hero.EquipWeapons = new() { rightHand = CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId(tool)]) };
            Step(10);
            if (controller.IsReadyFor(work))
                return;
        }
    }

    // Some take several blows.
    private static bool Work(Key key, Func<bool> isDone)
    {
        for (var i = 0; i < 40 && !isDone(); i++)
        {
            Press(key);
            Step(20);
        }
        return isDone();
    }
}
