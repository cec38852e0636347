/*
 * Gathers what is new about a character as short texts such as "ride Pony". Look reads the hero's
 * present state and sends each find through Note, which drops what is already in known; Tell hands
 * over the news and empties it. Since known is kept, a text is told once per instance, however
 * often Look runs.
 */
namespace Play;

/// <summary>Notes what a character wears, rides, meets, learns, sets, forges, builds and has done for others for the first time.</summary>
public sealed class FirstTimes
{
    private readonly HashSet<string> known = [];
    private readonly List<string> news = [];

    public void Look(BasePlayerCharacterEntity hero)
    {
        // The later Prepend ends up in front, so the right hand comes first, then the left.
        foreach (var item in hero.EquipItems.Prepend(hero.EquipWeapons.leftHand).Prepend(hero.EquipWeapons.rightHand))
        {
            if (item?.GetItem() is not { } worn)
                continue;
            Note("wear", worn.DefaultTitle);
            foreach (var gem in item.Sockets)
                Note("set", GameInstance.Items.GetValueOrDefault(gem) is { } stone ? $"{stone.DefaultTitle} in {worn.DefaultTitle}" : null);
        }
        // A weapon of level 3 reads "+2"; a higher level makes a new text and so is news again.
        if (hero.EquipWeapons.rightHand is { level: > 1 } weapon)
            Note("forge", $"{weapon.GetItem()?.DefaultTitle} +{weapon.level - 1}");
        foreach (var item in hero.NonEquipItems)
            Note("ride", item.GetItem() is MountItem mount ? mount.DefaultTitle : null);
        if (hero.GetTargetEntity() is BaseMonsterCharacterEntity monster)
            Note("meet", monster.CharacterDatabase?.DefaultTitle);
        foreach (var skill in hero.Skills)
        {
            if (skill.level > 0)
                Note(skill.GetSkill() is HomeSkill ? "build" : "learn", $"{skill.GetSkill()?.Title} {skill.level}");
        }
        foreach (var quest in hero.Quests)
        {
            if (quest.isComplete)
                Note("help", quest.GetQuest()?.Title);
        }
    }

    /// <summary>What came since it was last asked: "wear Starblade, build Kitchen 2".</summary>
    public string Tell()
    {
        var told = string.Join(", ", news);
        news.Clear();
        return told;
    }

    private void Note(string kind, string? what)
    {
        // Add is false for a known text. Callers pass null for what doesn't apply.
        if (what is not null && known.Add($"{kind} {what}"))
            news.Add($"{kind} {what}");
    }
}
