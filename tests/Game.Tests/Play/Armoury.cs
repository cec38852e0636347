namespace Play;

/// <summary>
/// What each weapon, armour and skill is worth against a wolf of the player's level, beside what its tip says. Nothing that
/// costs more may be worse than another of its kind, and no skill worse than its own lower level.
/// </summary>
internal sealed class Armoury : PlayTest
{
    private const int Endless = 1_000_000;
    private const int WhenReforged = 11;

    /// <summary>Chance repeats itself, so little of it is left.</summary>
    private const float Noise = 0.98f;

    private static readonly int[] levels = [5, 12, 20, 30];

    private readonly int blows;
    private readonly BaseMonsterCharacterEntity wolf;
    private readonly Dictionary<Row, float[]> rows = [];
    private int column;

    private Armoury(string className, int blows)
    {
        this.blows = blows;
        PlayAlone(NewCharacter(className, "Ada"));
        Step(20);
        wolf = Scenes.FindAll<BaseMonsterCharacterEntity>().First(monster => monster.CharacterDatabase?.Id == "Wolf_MonsterCharacter");
        for (; column < levels.Length; column++)
        {
            Grow(levels[column]);
            MeasureThings();
            MeasureSkills();
        }
    }

    private static IEnumerable<BaseEquipmentItem> Things => GameInstance.Items.Values.OfType<BaseEquipmentItem>()
        .Where(item => item.SellPrice > 0).OrderBy(KindOf, StringComparer.Ordinal).ThenBy(item => item.SellPrice);

    public static int Run()
    {
        var worse = Compare(200, Console.WriteLine);
        worse.ForEach(line => Console.WriteLine("worse: " + line));
        return worse.Count;
    }

    /// <summary>Tells a table, and returns what is worse than something cheaper.</summary>
    public static List<string> Compare(int blows, Action<string> tell)
    {
        var worse = new List<string>();
        foreach (var className in (string[])["Guardian", "Hunter"])
        {
            using var armoury = new Armoury(className, blows);
            tell($"{className}: mean damage of a blow, or how many blows of a wolf one survives, at levels {string.Join(", ", levels)}");
            foreach (var kind in armoury.rows.GroupBy(row => row.Key.Kind))
            {
                var best = new float[levels.Length];
                foreach (var (row, values) in kind)
                {
                    tell($"  {row.Kind,-18} {row.Name,-24} {row.Price,5}  {string.Join(" ", values.Select(value => value > 0 ? $"{value,7:0.0}" : "      -"))}  {row.Tip}");
                    for (var i = 0; i < levels.Length; i++)
                    {
                        if (values[i] > 0 && values[i] < best[i] * Noise)
                            worse.Add($"{className}, level {levels[i]}: {row.Name} ({row.Kind}, {row.Price}) {values[i]:0.0} instead of {best[i]:0.0}");
                        best[i] = MathF.Max(best[i], values[i]);
                    }
                }
            }
        }
        return worse;
    }

    private static string KindOf(BaseEquipmentItem item) => item switch
    {
        WeaponItem weapon => (IsLegend(item) ? "Legendary " : "") + weapon.WeaponType!.DefaultTitle,
        ArmorItem armour => armour.ArmorType!.DefaultTitle,
        _ => "Shield",
    };

    /// <summary>Legends are made of what has been refined ten times, and keep that.</summary>
    private static bool IsLegend(BaseEquipmentItem item) => GameUtils.GetRarity(item.itemRefine) == GameUtils.Mythical;

    private void MeasureThings()
    {
        var (hands, clothes) = (Hero.EquipWeapons, Hero.EquipItems.ToList());
        foreach (var item in Things.Where(item => item.Requirement.level <= levels[column]))
        {
            var made = CharacterItem.Create(item, IsLegend(item) ? WhenReforged : 1);
            if (item is WeaponItem)
                Hero.EquipWeapons = new() { rightHand = made };
            else if (item is ShieldItem)
                Hero.EquipWeapons = new() { rightHand = hands.rightHand, leftHand = made };
            else
                Hero.EquipItems = [.. clothes.Where(worn => worn.GetArmorItem()?.ArmorType != ((ArmorItem)item).ArmorType), made];
            var tip = item is WeaponItem weapon
                ? $"{weapon.DamageAmount.amount.GetAmount(made.level)}"
                : $"{((BaseDefendEquipmentItem)item).ArmorAmount.amount.GetAmount(made.level)}";
            Note(new(KindOf(item), item.DefaultTitle, item.SellPrice, tip), item is WeaponItem ? Strike() * Hero.CachedData.Stats.atkSpeed : Survive());
            (Hero.EquipWeapons, Hero.EquipItems) = (hands, clothes);
        }
    }

    private void MeasureSkills()
    {
        foreach (var skill in ((PlayerCharacter)Hero.GetDatabase()!)
            .CacheSkillLevels.Keys.Where(skill => (ESkillCategory)skill.SkillCategory is ESkillCategory.skill_hunting or ESkillCategory.skill_crafting
                && (skill.IsAttack || skill.IsBuff || skill.IsPassive)))
        {
            Note(new(skill.DefaultTitle, "without", 0, ""), Strike() * (skill.IsAttack ? 1 : Survive()));
            foreach (var level in Enumerable.Range(1, skill.maxLevel).Where(level => level is 1 or 3 or 5))
            {
                var value = skill.IsAttack ? Strike(skill, level) * CountHits(skill, level) : With(skill, level, () => Strike() * Survive());
                Note(new(skill.DefaultTitle, $"level {level}", level, ""), value);
            }
        }
    }

    private static float CountHits(BaseSkill skill, int level) =>
        skill is BaseAreaAttackSkill area ? area.CountHits(level)
        : skill.IsForSeveral ? 2
        : 1;

    private float With(BaseSkill skill, int level, Func<float> measure)
    {
        var before = Hero.Skills.ToList();
        if (skill.IsPassive)
            Hero.Skills = [.. before.Where(entry => entry.dataId != skill.DataId), CharacterSkill.Create(skill, level)];
        else
            (skill is Skill { skillBuffType: Skill.SkillBuffType.BuffToEnemy } ? wolf : (BaseCharacterEntity)Hero)
                .ApplyBuff(skill.DataId, BuffType.SkillBuff, level, Hero.GetInfo(), null);
        var value = measure();
        Hero.Skills = before;
        Hero.Buffs.Clear();
        wolf.Buffs.Clear();
        return value;
    }

    private void Note(Row row, float value)
    {
        if (!rows.TryGetValue(row, out var values))
            rows.Add(row, values = new float[levels.Length]);
        values[column] = value;
    }

    private void Grow(int level)
    {
        while (Hero.Level < level)
            Hero.RewardExp(Hero.GetNextLevelExp() - Hero.Exp, 1, RewardGivenType.None, 1, 1);
        for (; Hero.StatPoint >= 1; Hero.StatPoint--)
        {
            var (index, least) = Hero.Attributes.Index().MinBy(entry => entry.Item.amount);
            Hero.Attributes[index] = CharacterAttribute.Create(least.dataId, least.amount + 1);
        }
        wolf.Level = level;
    }

    private float Strike(BaseSkill? skill = null, int skillLevel = 0)
    {
        Settle();
        var damages = skill?.GetAttackDamages(Hero, skillLevel, false) ?? new(Hero.CachedData.RightHandDamages);
        if (Hero.EquipWeapons.rightHand.GetItem() is WeaponItem { WeaponType.RequireAmmoType: { } kind } weapon)
            GameDataHelpers.CombineDamages(
                GameInstance.Items.Values.OfType<AmmoItem>().First(ammo => ammo.AmmoType == kind && ammo.tier == weapon.tier).IncreaseDamages, damages, 1, 1);
        return Fight(Hero, wolf, damages, skill, skillLevel) + (skill is null ? 0 : CountWounds(skill, skillLevel));
    }

    private float Survive()
    {
        Settle();
        return Hero.MaxHp / Fight(wolf, Hero, wolf.CachedData.RightHandDamages, null, 0) / wolf.CachedData.Stats.atkSpeed;
    }

    // Of what goes on after the hit.
    private static float CountWounds(BaseSkill skill, int level)
    {
        var debuff = skill.Debuff;
        return debuff.GetDuration(level) / MathF.Max(1, debuff.updateDuration) * debuff.GetDamageOverTimes(level).Values.Sum(wound => (wound.min + wound.max) / 2);
    }

    private void Settle()
    {
        UsualThings.Mend(Hero);
        wolf.ForceMakeCaches();
    }

    private float Fight(
        BaseCharacterEntity attacker, BaseCharacterEntity receiver, Dictionary<DamageElement, MinMaxFloat> damages, BaseSkill? skill, int skillLevel)
    {
        var buffs = receiver.Buffs.ToList();
        var sum = 0L;
        for (var i = 0; i < blows; i++)
        {
            SharedRandom.Repeat(i); // for each blow, or one more draw would change all that follow
            receiver.CurrentHp = Endless;
            receiver.ApplyDamage(HitBoxPosition.None, attacker.EntityTransform.Position, attacker.GetInfo(), damages, null, skill, skillLevel, i);
            sum += Endless - receiver.CurrentHp;
        }
        receiver.Buffs = buffs; // without new wounds
        receiver.CurrentHp = receiver.MaxHp;
        Step(); // sends what all these blows have to tell
        return (float)sum / blows;
    }

    private readonly record struct Row(string Kind, string Name, int Price, string Tip);
}
