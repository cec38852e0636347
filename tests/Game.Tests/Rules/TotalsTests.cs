/*
 * Checks the totals that Hero.GetCaches works out from class, level, attributes, equipment,
 * sockets, skills and buffs. The constructor registers a small set of data with round numbers, and
 * each test changes some of it before asking for the totals. Hold fills both hands and Bless adds
 * a buff. Most expected numbers start from the knight at level 3, who has 120 hp before strength.
 */
using Attribute = Torvane.Attribute;

namespace Rules;

public class TotalsTests : Items.ItemTest
{
    private readonly Attribute strength = MakeAttribute("Strength");
    private readonly DamageElement fire = Make<DamageElement>("Fire");
    private readonly PlayerCharacter knight = Make<PlayerCharacter>("Knight");
    private readonly WeaponItem sword;
    private readonly ShieldItem shield;

    public TotalsTests()
    {
        // One point of strength is worth 10 hp, so an error in an attribute also shows in hp.
        strength.statsIncreaseEachLevel.hp = 10;
        // Growth counts from the second level: at level 3 hp is 100 + 2 * 10 = 120.
        knight.stats = new() { baseStats = new() { hp = 100, atkSpeed = 4 }, statsIncreaseEachLevel = new() { hp = 10 } };
        // These 5 points are worth 50 hp; tests that count hp closely empty the list first.
        knight.attributes = [new() { attribute = strength, amount = new(5, 0) }];
        GameInstance.AddAttributes([strength]);
        GameInstance.AddDamageElements([fire]);
        GameInstance.AddCharacters([knight]);
        Hero.DataId = knight.DataId;
        Hero.Level = 3;

        // The fallback weapon, used when neither hand holds a weapon.
        Game.defaultWeaponItem = Add(new WeaponItem { Name = "Fist", weaponType = new() { Name = "Unarmed" }, damageAmount = Hits(null, 1, 2) });
        // Every point of strength adds 0.5 to sword damage, so the knight's own 5 turn 10~12 into
        // 12.5~14.5.
        var swords = new WeaponType { Name = "Swords", effectivenessAttributes = [new() { attribute = strength, effectiveness = 0.5f }] };
        sword = Add(new WeaponItem { Name = "Sword", weaponType = swords, damageAmount = Hits(null, 10, 12) });
        shield = Add(new ShieldItem { Name = "Shield", armorAmount = new() { damageElement = fire, amount = new(8, 0) } });
    }

    [Fact]
    public void FlatIncreasesComeBeforeRates()
    {
        Hero.Attributes.Add(CharacterAttribute.Create(strength, 7));
        sword.increaseAttributes = [new() { attribute = strength, amount = new(3, 0) }];
        sword.increaseStats.baseStats.hp = 30;
        sword.increaseStatsRate.baseStats.hp = 0.1f;
        sword.increaseDamages = [Hits(fire, 2, 4)];
        Hold(sword, null);
        Bless(
            new()
            {
                increaseAttributes = [new() { attribute = strength, amount = new(1, 0) }],
                increaseAttributesRate = [new() { attribute = strength, amount = new(0.25f, 0) }],
                increaseDamagesRate = [Hits(null, 0.5f, 1)],
                increaseArmors = [new() { damageElement = fire, amount = new(4, 0) }],
                increaseArmorsRate = [new() { damageElement = fire, amount = new(0.5f, 0) }],
            }
        );
        var totals = Hero.GetCaches();
        Assert.Equal(20, totals.GetAttribute("Strength")); // (5 + 7 + 3 + 1) and a quarter
        Assert.Equal(385, totals.Stats.hp); // 120 of the class, 200 of strength, 30 of the sword, and a tenth
        // The finished strength of 20 is used, not the class's 5: 10 and 12 each gain 10.
        Assert.Equal(new MinMaxFloat(20, 22), totals.RightHandWeaponDamage!.Value.Value);
        // Minimum and maximum have rates of their own: 20 * 1.5 is 30 and 22 * 2 is 44. The rate
        // names no element and so applies to the default one, which leaves fire at 2~4 below.
        Assert.Equal(new MinMaxFloat(30, 44), totals.RightHandDamages[Game.DefaultDamageElement]);
        Assert.Equal(new MinMaxFloat(2, 4), totals.GetRightHandDamages("Fire"));
        // The shield isn't held, so only the buff counts: 4 * 1.5.
        Assert.Equal(6, totals.GetArmor("Fire"));
    }

    /// <summary>
    /// A maxAmount of 0 means no limit. The limit comes before strength is turned into hp: 57
    /// points held at 50 give 620 hp, not 690.
    /// </summary>
    [Theory]
    [InlineData(50, 57, 50)]
    [InlineData(0, 57, 57)]
    public void AttributesEndAtTheirMost(int most, int points, float total)
    {
        strength.maxAmount = most;
        knight.attributes = [];
        Hero.Attributes.Add(CharacterAttribute.Create(strength, points));
        Assert.Equal((total, 120 + 10 * total), (Hero.GetCaches().GetAttribute("Strength"), Hero.GetCaches().Stats.hp));
    }

    [Fact]
    public void ResistanceAndSpeedEndAtTheirMost()
    {
        Bless(new()
        {
            increaseResistances = [new() { damageElement = fire, amount = new(1.4f, 0) }],
            increaseStats = new() { baseStats = new() { atkSpeed = 8 } }
        });
        // Resistance of 1.4 is held at 1, and the class's attack speed of 4 plus 8 is held at 10.
        Assert.Equal((1, 10), (Hero.GetCaches().GetResistance("Fire"), Hero.GetCaches().AtkSpeed));
    }

    /// <summary>
    /// The count is one less than the pieces worn, and the effects up to it add up: three pieces
    /// give 1 + 10. Five pieces count 4, more than the three effects there are, and simply give all
    /// 111.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 120)]
    [InlineData(2, 1, 121)]
    [InlineData(3, 2, 131)]
    [InlineData(5, 4, 231)]
    public void ASetNeedsTwoPieces(int pieces, int count, float hp)
    {
        knight.attributes = [];
        var set = new EquipmentSet { Name = "Dragon", effects = [Gives(1), Gives(10), Gives(100)] };
        GameInstance.AddEquipmentSets([set]);
        var ring = Add(new ArmorItem { Name = "Ring", equipmentSet = set });
        for (var i = 0; i < pieces; i++)
            Hero.EquipItems.Add(CharacterItem.Create(ring));
        Assert.Equal((count, hp), (Hero.GetCaches().GetEquipmentSet("Dragon"), Hero.GetCaches().Stats.hp));

        static EquipmentBonus Gives(float hp) => new() { stats = new() { hp = hp } };
    }

    /// <summary>
    /// The fist steps in only when neither hand has a weapon, and then for the right hand. With a
    /// sword in the left, the right hand has no damage at all, even if it holds a shield.
    /// </summary>
    [Theory]
    [InlineData("Sword", "", "12.5~14.5", "-", "Sword")]
    [InlineData("", "Sword", "-", "12.5~14.5", "Sword")]
    [InlineData("Shield", "Sword", "-", "12.5~14.5", "Sword")]
    [InlineData("", "Shield", "1~2", "-", "Fist")]
    [InlineData("", "", "1~2", "-", "Fist")]
    public void TheHandsHitEachForItself(string right, string left, string rightDamage, string leftDamage, string weapon)
    {
        Hold(Find(right), Find(left));
        var totals = Hero.GetCaches();
        Assert.Equal((rightDamage, leftDamage), (Tell(totals.RightHandDamages), Tell(totals.LeftHandDamages)));
        foreach (var asked in (bool[])[true, false])
        {
            // A foreach variable can't be passed by ref, and the call may change the hand: asked
            // for the right, it answers left when only the left holds a sword.
            var isLeft = asked;
            Assert.Equal(weapon, totals.GetAvailableWeapon(ref isLeft).GetItem()!.Name);
            Assert.Equal(left == "Sword" && (asked || right != "Sword"), isLeft);
        }
        // A shield gives its armour in either hand.
        Assert.Equal(right == "Shield" || left == "Shield" ? 8 : 0, totals.GetArmor("Fire"));

        static string Tell(Dictionary<DamageElement, MinMaxFloat> damages) => damages.Count == 0 ? "-" : damages.Values.Single().ToString();
    }

    [Fact]
    public void EnhancersCountOnceForEachSocketAndPassiveSkillsAtTheirLevel()
    {
        knight.attributes = [];
        var gem = Add(new SocketEnhancerItem { Name = "Gem", socketEnhanceEffect = new() { stats = new() { hp = 7 } } });
        Hold(sword, null);
        // Iron is no enhancer and 12345 is no registered item; both have to be passed over without
        // error. The two equal gems count separately.
        Hero.EquipWeapons.rightHand.sockets = [gem.DataId, gem.DataId, Iron.DataId, 12345];
        var toughness = new Skill { Name = "Toughness", skillType = SkillType.Passive };
        toughness.buff.increaseStats.baseStats.hp = 1;
        toughness.buff.increaseStats.statsIncreaseEachLevel.hp = 2;
        GameInstance.AddSkills([toughness]);
        Hero.Skills.Add(CharacterSkill.Create(toughness, 3));
        // The gems give 2 * 7. Passive growth starts after the first level, so level 3 gives 1 + 2
        // * 2 = 5.
        Assert.Equal(120 + 14 + 5, Hero.GetCaches().Stats.hp);
        List<float> told = [];
        Hero.EquipWeapons.rightHand.GetBuffs(new IncreasesCallbacks { onIncreasingStats = stats => told.Add(stats.hp) });
        // The callback runs once per source rather than with a sum: one report without hp, then
        // one for each gem.
        Assert.Equal([0, 7, 7], told);
        // A skill at level 0 gives nothing, not even its base value.
        Hero.Skills[0] = CharacterSkill.Create(toughness, 0);
        Assert.Equal(120 + 14, Hero.GetCaches().Stats.hp);
    }

    /// <summary>
    /// Required amounts are multiplied before rounding: 3 * 1.5 is 4.5, so 4 points fail and 5
    /// pass.
    /// </summary>
    [Theory]
    [InlineData(3, 1, 3, true)]
    [InlineData(3, 1.5f, 4, false)]
    [InlineData(3, 1.5f, 5, true)]
    public void RequirementsAreRoundedUp(float required, float multiplier, int points, bool isMet)
    {
        knight.attributes = [];
        Hero.Attributes.Add(CharacterAttribute.Create(strength, points));
        Assert.Equal(isMet, Hero.HasEnoughAttributeAmounts(new() { [strength] = required }, true, out var message, out _, multiplier));
        Assert.Equal(isMet ? UITextKeys.NONE : UITextKeys.UI_ERROR_NOT_ENOUGH_ATTRIBUTE_AMOUNTS, message);
    }

    /// <summary>
    /// Bless only adds, so the bans pile up: Mute is still active when Stun is checked, and both
    /// are when Freeze is.
    /// </summary>
    [Fact]
    public void BuffsForbidWhatTheySay()
    {
        Bless(new() { ailment = AilmentPresets.Mute });
        Assert.Equal((true, false, false), Bans());
        Bless(new() { ailment = AilmentPresets.Stun });
        Assert.Equal((true, true, false), Bans());
        Bless(new() { ailment = AilmentPresets.Freeze, removeBuffWhenAttackedChance = new(0.01f, 0) });
        Assert.Equal((true, true, true), Bans());
        Assert.True(Hero.GetCaches().HavingChanceToRemoveBuffWhenAttacked);

        (bool, bool, bool) Bans() => (Hero.GetCaches().DisallowUseSkill, Hero.GetCaches().DisallowMove, Hero.GetCaches().FreezeAnimation);
    }

    /// <summary>
    /// Carrying exactly the limit is allowed; one piece more is overweight.
    /// </summary>
    [Theory]
    [InlineData(10, 10, false)]
    [InlineData(10, 11, true)]
    public void WhoCarriesMoreThanTheLimitIsSlow(float limit, int pieces, bool isOverweight)
    {
        // With this flag on, the limit would not be looked at.
        Game.noInventoryWeightLimit = false;
        knight.stats.baseStats.weightLimit = limit;
        Iron.weight = 1;
        Iron.maxStack = 100;
        Carry(Iron, pieces);
        Assert.Equal(isOverweight, Hero.GetCaches().IsOverweight);
    }

    /// <summary>
    /// Names are numbered by the buffs present, so several blessings can be registered side by
    /// side. Registering comes first because the buff refers to its effect only by DataId.
    /// </summary>
    private void Bless(Buff buff)
    {
        var blessing = new StatusEffect { Name = $"Blessing{Hero.Buffs.Count}", buff = buff };
        GameInstance.AddStatusEffects([blessing]);
        Hero.Buffs.Add(CharacterBuff.Create(BuffType.StatusEffect, blessing.DataId));
    }

    /// <summary>
    /// Replaces both hands at once, so sockets have to be set afterwards.
    /// </summary>
    private void Hold(BaseItem? right, BaseItem? left) =>
        Hero.EquipWeapons = new EquipWeapons { rightHand = Take(right), leftHand = Take(left) };

    /// <summary>
    /// Any other name, including the empty one, means an empty hand.
    /// </summary>
    private BaseItem? Find(string name) => name switch { "Sword" => sword, "Shield" => shield, _ => null };

    private static CharacterItem Take(BaseItem? item) => item is null ? CharacterItem.Empty : CharacterItem.Create(item);

    /// <summary>
    /// A null element stands for the default damage element. Only a base amount is set, so the
    /// damage doesn't grow with level.
    /// </summary>
    private static DamageIncremental Hits(DamageElement? element, float min, float max) =>
        new() { damageElement = element, amount = new() { baseAmount = new(min, max) } };
}
