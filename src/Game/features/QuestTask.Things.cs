/*
 * Matches a task with things in the land. IsAbout picks the test by task type and leaves items to
 * MayGive, which asks what a drop, a monster or a plant can yield.
 */
namespace Torvane;

// What in the land it can be done with.
public partial struct QuestTask
{
    /// <summary>
    /// Types without a case, such as TalkToNpc, match nothing, and so does a task whose item,
    /// monster or plant is unset.
    /// </summary>
    internal readonly bool IsAbout(BaseGameEntity thing) => taskType switch
    {
        QuestTaskType.CollectItem => itemAmount.item is { } item && MayGive(thing, item),
        QuestTaskType.KillMonster => monsterCharacterAmount.monster is { } kind && thing is BaseMonsterCharacterEntity beast && beast.CharacterDatabase.CountsAs(kind),
        QuestTaskType.Harvest => Harvestable is { } plant && thing is HarvestableEntity work && work.Harvestable == plant,
        _ => false,
    };

    /// <summary>
    /// For a plant, one tool that yields the item is enough; a tool without a list counts as
    /// yielding nothing.
    /// </summary>
    internal static bool MayGive(BaseGameEntity thing, BaseItem item) => thing switch
    {
        ItemDropEntity drop => drop.itemDropManager.MayGive(item),
        BaseMonsterCharacterEntity { CharacterDatabase: MonsterCharacter beast } => beast.ItemDropManager.MayGive(item),
        HarvestableEntity { Harvestable: { } plant } =>
            Array.Exists(plant.harvestEffectivenesses, tool => tool.items?.Any(drop => drop.item == item) == true),
        _ => false,
    };
}
