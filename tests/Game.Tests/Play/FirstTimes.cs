namespace Play;

/// <summary>Notes what a character wears, rides, meets, learns, forges, builds and has done for others for the first time.</summary>
public sealed class FirstTimes
{
    private const float Near = 15;

    private readonly HashSet<string> known = [];
    private readonly List<string> news = [];

    public void Look(BasePlayerCharacterEntity hero)
    {
        foreach (var item in hero.EquipItems.Prepend(hero.EquipWeapons.leftHand).Prepend(hero.EquipWeapons.rightHand))
            Note("wear", item.GetItem()?.DefaultTitle);
        if (hero.EquipWeapons.rightHand is { level: > 1 } weapon)
            Note("forge", $"{weapon.GetItem()?.DefaultTitle} +{weapon.level - 1}");
        foreach (var item in hero.NonEquipItems)
            Note("ride", item.GetItem() is MountItem mount ? mount.DefaultTitle : null);
        foreach (var monster in Scenes.FindAll<BaseMonsterCharacterEntity>())
        {
            if (!monster.IsDead() && Vector3.Distance(monster.EntityTransform.Position, hero.EntityTransform.Position) < Near)
                Note("meet", monster.CharacterDatabase?.Title);
        }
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
        if (what is not null && known.Add($"{kind} {what}"))
            news.Add($"{kind} {what}");
    }
}
