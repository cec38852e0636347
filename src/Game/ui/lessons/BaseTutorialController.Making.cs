using Brevant;

namespace Torvane;

public abstract partial class BaseTutorialController
{
    /// <summary>
    /// The way to the fire where a quest's thing is to be made. Who has lost what it takes, or used it up, is led to that first.
    /// </summary>
    protected Task LeadToFire(Quest? quest) => LeadToFire(
        MadeIn(quest),
        () => Quests.CheckIsAllTaskDone(quest) || Quests.CheckIsQuestCompelete(quest));

    private static BaseItem? MadeIn(Quest? quest) => quest?.GetTasks(0) is [{ CraftItem: { } made }, ..] ? made : null;

    protected async Task LeadToFire(BaseItem? made, Func<bool> isMade)
    {
        var left = UntilLeft;
        for (; !isMade(); await Wait.Milliseconds(TimeBetweenLooks, left))
        {
            var wanted = made is not null && GameInstance.PlayingCharacter is { } player ? Materials.FindMissing(made, player) : [];
            if (wanted.Count == 0)
                wanted.Add(Materials.Campfire);
            foreach (var name in tracked.Except(wanted).ToArray())
                RemoveNavigator(name);
            foreach (var name in wanted.Except(tracked).ToArray())
                await AddNavigatorByobjectName(name);
        }
    }
}
