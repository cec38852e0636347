/*
 * Puts a buff on a living character, on the server only. The definition is found by type and id;
 * resistance, chance or a blocked tag may then turn it down, and the caller is not told. What
 * passes either extends the entry already there or becomes a new one, after old stacks have made
 * room. A new entry may also stop movement, break off a cast or an attack, or take effect at once.
 */
namespace Torvane;

public abstract partial class BaseCharacterEntity
{
    /// <summary>
    /// Chances here are in ten-thousandths: 2500 is a quarter.
    /// </summary>
    private const int Certain = 10000;

    /// <summary>The tags that the buffs on the character keep away.</summary>
    protected readonly List<string> restrictBuffTags = [];

    public event Action<int, BuffType, int, EntityInfo>? onApplyBuff;

    public virtual void ApplyBuff(int dataId, BuffType type, int level, EntityInfo buffApplier, CharacterItem? weapon)
    {
        if (!IsServer || this.IsDead() || !TryFindBuff(dataId, type, out var buff, out var isHalved))
            return;
        if (buff.IsControl && IsControlResisted(buffApplier))
            return;
        // A roll above the chance drops the buff: with 0.3, a roll of 0.5 fails and 0.2 passes.
        if (buff.enableApplyChance && SharedRandom.Unit > buff.applyChance.GetAmount(Level))
            return;
        // Gathered afresh from the buffs in force, so tags need no upkeep when a buff ends.
        restrictBuffTags.Clear();
        foreach (var entry in buffs)
            restrictBuffTags.AddRange(entry.GetBuff().GetBuff().restrictTags ?? []);
        if (!string.IsNullOrEmpty(buff.tag) && restrictBuffTags.Contains(buff.tag))
            return;

        // Both factors multiply: a halved debuff with a share of 0.8 runs for 0.4 of its time.
        var share = (isHalved ? 0.5f : 1) * FindShareOfTime(buff, level, buffApplier);
        var index = this.IndexOfBuff(type, dataId);
        if (buff.isExtendDuration && index >= 0)
        {
            var known = buffs[index];
            known.level = level;
            // Adds to what is left: 4 seconds left, a duration of 10 and a share of 0.5 make 9.
            known.buffRemainsDuration += known.GetBuff().GetDuration() * share;
            known.SetApplier(buffApplier, weapon);
            buffs[index] = known;
            return;
        }
        // The limit is at least 1, since with 0 the loop in MakeRoomForBuff would run past its
        // last index.
        if (!buff.isExtendDuration)
            MakeRoomForBuff(dataId, type, Math.Max(1, buff.GetMaxStack(level)));

        var added = CharacterBuff.Create(type, dataId, level);
        added.Apply(buffApplier, weapon);
        // Comes after Apply, so that the share scales the duration which Apply leaves.
        added.buffRemainsDuration *= share;
        buffs.Add(added);
        if (buff.disallowMove)
            StopMove();
        var isStunned = buff.ailment is AilmentPresets.Stun or AilmentPresets.Freeze;
        if (isStunned || UsingSkill is HeavyBlow)
            InterruptCastingSkill();
        if (isStunned)
            AttackComponent.InterruptAttack();
        // Without a duration there is no time for it to work in, so its recovery is applied here,
        // once.
        if (added.GetBuff().GetDuration() <= 0)
            RecoveryComponent.ApplyOnce(added);
        onApplyBuff?.Invoke(dataId, type, level, buffApplier);
    }

    /// <summary>How many times as long it lasts on this character.</summary>
    protected virtual float FindShareOfTime(in Buff buff, int level, EntityInfo applier) => 1;

    // The oldest stacks go first.
    private void MakeRoomForBuff(int dataId, BuffType type, int maxStack)
    {
        var indexes = this.IndexesOfBuff(type, dataId);
        // Each removal moves later entries down by one, hence the subtraction; the indexes must
        // ascend. With 1, 3 and 6 and a limit of 2, it removes at 1, then at 3 - 1 = 2, and leaves
        // one stack beside the new one.
        for (var removed = 0; indexes.Count - removed >= maxStack; removed++)
            buffs.RemoveAt(indexes[removed] - removed);
    }

    private bool TryFindBuff(int dataId, BuffType type, out Buff buff, out bool isHalved)
    {
        buff = default;
        isHalved = false;
        switch (type)
        {
            case BuffType.SkillBuff when GameInstance.Skills.TryGetValue(dataId, out var skill) && skill.IsBuff:
                buff = skill.Buff;
                return true;
            case BuffType.SkillDebuff when GameInstance.Skills.TryGetValue(dataId, out var skill) && skill.IsDebuff:
                buff = skill.Debuff;
                isHalved = IsReduceDebuffByHalf;
                // With an ability value of 3000, rolls under 3000 avoid the debuff, about 30 in
                // 100. buff is filled by then, so go by the result.
                return !SpecialAbilityDict.TryGetValue(SpecialAbility.AvoidDebuff, out var ability)
                    || SharedRandom.Range(0, Certain) >= ability.Value;
            case BuffType.PotionBuff when GameInstance.Items.TryGetValue(dataId, out var item) && item.IsPotion():
                buff = ((IPotionItem)item).Buff;
                return true;
            case BuffType.GuildSkillBuff when GameInstance.GuildSkills.TryGetValue(dataId, out var guildSkill):
                buff = guildSkill.buff;
                return true;
            case BuffType.StatusEffect when GameInstance.StatusEffects.TryGetValue(dataId, out var effect):
                buff = effect.Buff;
                // Matched by title, so renaming an effect changes whether it is halved.
                isHalved = IsReduceDebuffByHalf && effect.DefaultTitle is ("Stun" or "Freeze" or "Slow" or "Silence");
                return true;
            default:
                return false;
        }
    }

    private bool IsControlResisted(EntityInfo applier)
    {
        var resistance = CachedData.Stats.controlResistance;
        // Without resistance, or if the applier is no character that can be found, nothing is
        // resisted.
        if (resistance < 1 || !applier.TryGetEntity(out BaseCharacterEntity? character))
            return false;
        // Control 500 against resistance 3000 gives 7500, so about a quarter is resisted. Against
        // 10500 it gives 0, and all is.
        var chance = character.CachedData.Stats.control - resistance + Certain;
        return chance < 1 || SharedRandom.Range(0, Certain) > chance;
    }
}
