/*
 * Measures what foes' blows cost as a share of the hero's life. Strike is the common gauge: it
 * deals seeded blows and takes the median of those that were felt. The first test lets one hero
 * grow from level to level with Grow, puts a foe of each kind before him and collects what is out
 * of range, so that one run names all of it. The second asks how the cost of a wolf's heavy blow
 * changes on the way to level 2.
 */
namespace Play;

/// <summary>What blows of foes cost whoever is as old as they are, in what one wears by then.</summary>
public sealed class FoeBlowTests : PlayTest
{
    private const int Blows = 41;
    /// <summary>
    /// Hero's life before each blow, so high that the blow can be read off as the difference.
    /// </summary>
    private const int Endless = 1_000_000;
    private const float FoxDraught = 12; // what it adds to one's evasion

    /// <summary>Common ones are small change that adds up, and every mark on the ground means something, also a deer's, which is the first that one sees.</summary>
    [Theory]
    [InlineData("Guardian")]
    [InlineData("Hunter")]
    public void BlowsCountWhereverOneMeetsThem(string className)
    {
        PlayAlone(NewCharacter(className, "Ada"));
        Step(20);
        // An area from level 3 to 5 gives its kind at 3, 4 and 5. Distinct drops pairs that
        // several areas share; Order puts low levels first, which is needed because Grow can't
        // lead the hero back.
        var homes = (
            from area in Scenes.FindAll<MonsterSpawnArea>()
            where area.entityTemplate is { IsBoss: false } foe && foe.CharacterDatabase.skills.Any(entry => entry.skill is HeavyBlow)
            from level in Enumerable.Range(area.minLevel, area.maxLevel - area.minLevel + 1)
            select (Level: level, Kind: area.entityTemplate!.GameObject.Name!)).Distinct().Order().ToArray();
        Assert.InRange(homes.Length, 15, 50);
        var wrong = new List<string>();
        foreach (var (level, kind) in homes)
        {
            Grow(className, level);
            var foe = Put(kind, Hero.EntityTransform.Position + new Vector3(30, 0, 0));
            foe.Level = level;
            foe.ForceMakeCaches();
            Check("common blow", Strike(foe, null, 0), kind == "Deer" ? 0 : 0.044f, 0.1f); // it would rather be somewhere else
            // With an evasion of 20 the limit is 2 * (20 + 12) = 64.
            if (foe.CachedData.Stats.accuracy > 2 * (Hero.CachedData.Stats.evasion + FoxDraught))
                wrong.Add($"{kind} {level}: it hits always, whatever one wears or drinks to be hit less");
            var hits = ((CommonGameplayRule)Hero.CurrentGameplayRule).GetHitChance(Hero, foe);
            // The && binds first: plain accuracy is asked for below level 4 alone, the hit chance
            // at all levels.
            if (hits < 0.98f || level < 4 && FindPlainAccuracy(className, level) < 1.95f * foe.CachedData.Stats.evasion)
                wrong.Add($"{kind} {level}: evades what one has by then");
            if (level > 7 && kind != "Bear" && FindPlainAccuracy(className, level) > 1.9f * foe.CachedData.Stats.evasion)
                wrong.Add($"{kind} {level}: is hit always, also without gloves and Agility");
            // Max throws if a foe has no such skill, so archers' skills can't be its only ones.
            Check("heaviest blow", foe.CharacterDatabase.skills.Where(entry => entry.skill is HeavyBlow { isForArchers: false }).Max(entry => Strike(foe, entry.skill, entry.level)), level == 1 ? 0.14f : 0.19f, 0.301f);
            foe.Level += 5;
            foe.ForceMakeCaches();
            Check("common blow of one who is five levels older", Strike(foe, null, 0), 0, 0.1f);
            foe.NetworkDestroy();

            // Uses the kind and level of the present round for its message.
            void Check(string blow, float cost, float least, float most)
            {
                if (cost < least || cost > most)
                    wrong.Add($"{kind} {level}: the {blow} costs {cost * 100:0.0} % of a life");
            }
        }
        Assert.Empty(wrong);
    }

    /// <summary>The stray and what is paid for it are more than half of the way to level 2.</summary>
    [Fact]
    public void AMarkIsALessonInTheFirstFightAndCountsFromTheSecondOn()
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        Step(20);
        var wolf = Put("Wolf", Hero.EntityTransform.Position + new Vector3(30, 0, 0));
        wolf.Level = 1;
        wolf.ForceMakeCaches();
        Assert.Equal(0.15f, Cost(0), 0.01f);
        Assert.InRange(Cost(0.55f), 0.21f, 0.25f);

        float Cost(float wayToLevel2)
        {
            // The share of the way is turned into whole Exp, so 0.55 stands just past the middle
            // of level 1.
            Hero.Exp = (int)(wayToLevel2 * Hero.GetNextLevelExp());
            return wolf.CharacterDatabase.skills.Where(entry => entry.skill is HeavyBlow { isForArchers: false }).Max(entry => Strike(wolf, entry.skill, entry.level));
        }
    }

    /// <summary>Of somebody who has done nothing for it.</summary>
    private static float FindPlainAccuracy(string className, int level)
    {
        var plain = NewCharacter(className, "Eve");
        plain.Level = level;
        plain.EquipItems.Clear();
        return plain.GetCaches().Stats.accuracy;
    }

    private static void Grow(string className, int level)
    {
        // Here before is the level from which this round starts, so Wear learns which step was
        // taken. A hero who is already there is left as he is.
        for (var before = Hero.Level; Hero.Level < level; before = Hero.Level)
        {
            // Just what is missing to the next level.
            Hero.RewardExp(Hero.GetNextLevelExp() - Hero.Exp, 1, RewardGivenType.None, 1, 1);
            for (var i = 0; i < 20; i++, Step())
                AutomaticPlayer.SpendPoints();
            UsualThings.Wear(Hero, className, before, Hero.Level);
        }
    }

    // Neither a blocked one nor a lucky one, nor one that was evaded.
    private static float Strike(BaseMonsterCharacterEntity foe, BaseSkill? skill, int skillLevel)
    {
        UsualThings.Mend(Hero);
        var damages = skill?.GetAttackDamages(foe, skillLevel, false) ?? foe.CachedData.RightHandDamages;
        var costs = new List<int>();
        for (var i = 0; i < Blows; i++)
        {
            // The same seeds for each foe and skill, so that results differ by the foe and not by
            // luck.
            SharedRandom.Repeat(i);
            Hero.CurrentHp = Endless;
            Hero.ApplyDamage(HitBoxPosition.None, foe.EntityTransform.Position, foe.GetInfo(), damages, null, skill, skillLevel, i);
            costs.Add(Endless - Hero.CurrentHp);
            // What one blow leaves behind must not change the cost of the next.
            Hero.Buffs.Clear();
        }
        Hero.CurrentHp = Hero.MaxHp;
        // Costs of 0, 10, 12 and 30 become 10, 12, 30, and the middle one is 12. If nothing was
        // felt, the result is 0.
        var felt = costs.Where(cost => cost > 0).Order().ToArray();
        return felt.Length > 0 ? felt[felt.Length / 2] / (float)Hero.MaxHp : 0;
    }
}
