/*
 * Works out a character class's stats, attributes, resistances and armors at a level. The level
 * methods and PrepareRelatesData read the virtual properties, not the fields, so a subclass that
 * overrides a getter, as MonsterCharacter does, changes their results without touching them.
 * Skills are left to the subclass through CacheSkillLevels.
 */
namespace Torvane;

/// <summary>What every character of a class starts from, by level.</summary>
public abstract partial class BaseCharacter : BaseGameData
{
    public StatusEffectResistanceIncremental[] statusEffectResistances = [];
    public CharacterStatsIncremental stats;
    public AttributeIncremental[] attributes = [];
    public ResistanceIncremental[] resistances = [];
    public ArmorIncremental[] armors = [];

    public virtual StatusEffectResistanceIncremental[] StatusEffectResistances { get => statusEffectResistances; set => statusEffectResistances = value; }

    public virtual CharacterStatsIncremental Stats { get => stats; set => stats = value; }

    public virtual AttributeIncremental[] Attributes { get => attributes; set => attributes = value; }

    public virtual ResistanceIncremental[] Resistances { get => resistances; set => resistances = value; }

    public virtual ArmorIncremental[] Armors { get => armors; set => armors = value; }

    public abstract Dictionary<BaseSkill, int> CacheSkillLevels { get; }

    public Dictionary<StatusEffect, float> GetCharacterStatusEffectResistances(int level)
    {
        var sum = new Dictionary<StatusEffect, float>();
        foreach (var entry in StatusEffectResistances)
        {
            // An entry without an effect is skipped, as a dictionary takes no null key.
            if (entry.statusEffect.Exists())
            {
                var resistance = sum.GetValueOrDefault(entry.statusEffect) + entry.amount.GetAmount(level);
                // Entries for the same effect add up, but the cap is applied after each one, so
                // their order can matter: with a maximum of 1, 0.7 and 0.6 give 1, and a following
                // -0.2 gives 0.8.
                sum[entry.statusEffect] = Math.Min(resistance, entry.statusEffect.MaxResistanceAmount);
            }
        }
        return sum;
    }

    public CharacterStats GetCharacterStats(int level) => Stats.GetCharacterStats(level);

    public Dictionary<Attribute, float> GetCharacterAttributes(int level) => GameDataHelpers.CombineAttributes(Attributes, null, level, 1);

    public Dictionary<DamageElement, float> GetCharacterResistances(int level) => GameDataHelpers.CombineResistances(Resistances, null, level, 1);

    public Dictionary<DamageElement, float> GetCharacterArmors(int level) => GameDataHelpers.CombineArmors(Armors, null, level, 1);

    public override void PrepareRelatesData()
    {
        base.PrepareRelatesData();
        GameInstance.AddAttributes(Attributes);
        GameInstance.AddDamageElements(Resistances);
        GameInstance.AddDamageElements(Armors);
        // Reading the keys makes MonsterCharacter build and keep its skill levels, so its skills
        // have to be set before this.
        GameInstance.AddSkills(CacheSkillLevels.Keys);
    }
}
