/*
 * Tests the rules of skills on Ann and a second character, Bob: when they may be used, what they
 * cost and what they do. Ask goes through CanUse and returns its reason, while Use goes straight
 * to ApplySkill, so an effect can be tested without meeting the conditions. Both work on the skill
 * Strike, which the constructor registers and teaches to Ann, and which the tests then alter.
 */
using Engine.Space;
using Items;

namespace Skills;

public class SkillTests : LivingHeroTest
{
    private readonly Skill strike = Make<Skill>("Strike");
    private readonly PlayerCharacterEntity bob;

    public SkillTests()
    {
        GameInstance.AddSkills([strike]);
        Ann.Skills.Add(CharacterSkill.Create(strike, 1));
        // Bob is spawned and given time before his health is set to 50, so that he is wounded but
        // alive when a test begins.
        bob = new GameObject("Bob").Add<PlayerCharacterEntity>();
        bob.GameObject.Add<SphereCollider>();
        Ann.CurrentGameManager.Assets.NetworkSpawn(bob.Identity);
        bob.DataId = Ann.DataId;
        Settle();
        bob.CurrentHp = 50;
    }

    /// <summary>
    /// Lets spawning and moves take effect while only 0.04 seconds pass.
    /// </summary>
    private static void Settle() => Step(2, 0.02);

    /// <summary>
    /// Also holds CanUse to its rule that a use is allowed just when the reason is NONE.
    /// </summary>
    private UITextKeys Ask(BaseSkill skill, uint target = 0, bool isItem = false, int level = 1)
    {
        var isUsable = skill.CanUse(Ann, level, false, target, out var reason, isItem);
        Assert.Equal(isUsable, reason == UITextKeys.NONE);
        return reason;
    }

    /// <summary>
    /// The lacks pile up, so this also fixes the order of the checks: items are missed before
    /// health, and the shield before the weapon. A skill that comes from an item need not be
    /// learnt.
    /// </summary>
    [Fact]
    public void EachLackHasItsReason()
    {
        Assert.Equal(UITextKeys.NONE, Ask(strike));
        Assert.Equal(UITextKeys.UI_ERROR_SKILL_LEVEL_IS_ZERO, Ask(strike, level: 0));
        Assert.Equal(UITextKeys.UI_ERROR_SKILL_IS_NOT_LEARNED, Ask(Make<Skill>("Unknown")));
        Assert.Equal(UITextKeys.NONE, Ask(Make<Skill>("Unknown"), isItem: true));
        // Ann has 10 health, one less than this.
        strike.consumeHp.baseAmount = 11;
        Assert.Equal(UITextKeys.UI_ERROR_NOT_ENOUGH_HP, Ask(strike));
        strike.requireItems = [Of(Iron, 2)];
        Assert.Equal(UITextKeys.UI_ERROR_NOT_ENOUGH_ITEMS, Ask(strike));
        var shot = Make<Skill>("Shot");
        shot.availableWeapons = [Make<WeaponType>("Bow")];
        Assert.Equal(UITextKeys.UI_ERROR_CANNOT_USE_SKILL_BY_CURRENT_WEAPON, Ask(shot, isItem: true));
        shot.requireShield = true;
        Assert.Equal(UITextKeys.UI_ERROR_CANNOT_USE_SKILL_WITHOUT_SHIELD, Ask(shot, isItem: true));
    }

    [Fact]
    public void CostsRoundTheShareDown()
    {
        strike.consumeHp.baseAmount = 5;
        strike.consumeHpRate.baseAmount = 0.155f;
        // With a maximum of 100 the share is 15.5, which counts as 15 before the fixed 5 is added.
        Assert.Equal(15 + 5, strike.GetTotalConsumeHp(1, Ann));
        strike.coolDownDuration.baseAmount = -1;
        Assert.Equal(0, strike.GetCoolDownDuration(1));
    }

    [Fact]
    public void TheFirstAffordableItemIsTaken()
    {
        var gem = Add(new GeneralItem { Name = "Gem", maxStack = 5 });
        // Either entry would pay. One iron is too few for the first, so a gem is taken: the iron
        // stays at 1 and the gems go from 3 to 2.
        strike.requireItems = [Of(Iron, 2), Of(gem, 1)];
        Ann.NonEquipItems.Add(CharacterItem.Create(Iron, 1, 1));
        Ann.NonEquipItems.Add(CharacterItem.Create(gem, 1, 3));
        Assert.True(strike.DecreaseItems(Ann));
        Assert.Equal([1, 2], Ann.NonEquipItems.Where(entry => entry.NotEmptySlot()).Select(entry => entry.amount));
    }

    [Fact]
    public void AHealReachesTheFriendOrElseOneself()
    {
        strike.skillBuffType = Skill.SkillBuffType.BuffToTarget;
        strike.buff.recoveryHp.baseAmount = 20;
        Use(strike, bob.ObjectId);
        Assert.Equal((10, 70), (Ann.CurrentHp, bob.CurrentHp));
        Assert.Equal(UITextKeys.NONE, Ask(strike));
        // Without a target the 20 points go to Ann herself, from 10 to 30, until
        // buffToUserIfNoTarget is switched off.
        Use(strike, 0);
        Assert.Equal((30, 70), (Ann.CurrentHp, bob.CurrentHp));
        strike.buffToUserIfNoTarget = false;
        Assert.Equal(UITextKeys.UI_ERROR_NO_SKILL_TARGET, Ask(strike));
    }

    [Fact]
    public void ASecondUseSwitchesOff()
    {
        strike.skillBuffType = Skill.SkillBuffType.Toggle;
        // A minute is long enough that only the second use can have ended the buff.
        strike.buff.duration.baseAmount = 60;
        Use(strike, 0);
        Assert.Single(Ann.Buffs);
        Use(strike, 0);
        Assert.Empty(Ann.Buffs);
    }

    [Fact]
    public void TheDeadRiseWithAShareOfTheirHealth()
    {
        var skill = Make<SimpleResurrectionSkill>("Rise");
        skill.resurrectHpRate = 0.155f;
        skill.buffDistance.baseAmount = 5;
        skill.buff.duration.baseAmount = 60;
        GameInstance.AddSkills([skill]);
        Ann.Skills.Add(CharacterSkill.Create(skill, 1));
        Settle();
        // A living target is refused with the reason NONE, which Ask would not accept, so CanUse
        // is called directly.
        Assert.False(skill.CanUse(Ann, 1, false, bob.ObjectId, out var reason));
        Assert.Equal(UITextKeys.NONE, reason);
        bob.CurrentHp = 0;
        Assert.True(skill.CanUse(Ann, 1, false, bob.ObjectId, out _));
        Use(skill, bob.ObjectId);
        // Here the share is rounded up, 15.5 to 16, unlike a cost.
        Assert.Equal(16, bob.CurrentHp);
        Assert.Single(bob.Buffs);
    }

    [Fact]
    public void NobodyWarpsBeyondReach()
    {
        var skill = Make<SimpleWarpToTargetSkill>("Step");
        skill.castDistance.baseAmount = 5;
        var start = Ann.EntityTransform.Position;
        // One aim is ten times too far. The other is NaN, for which comparisons are false, so a
        // check for "farther than 5" would let it through.
        foreach (var aimed in (Vector3[])[new(50, 0, 0), new(float.NaN, 0, 0)])
        {
            Use(skill, 0, aimed);
            Settle();
            Assert.Equal(start, Ann.EntityTransform.Position);
        }
    }

    [Fact]
    public void ARollEndsJustShortOfItsDistance()
    {
        Ann.GameObject.Add<Mover>();
        // Bob is moved out of the way of the roll along X.
        bob.EntityTransform.Position = new(0, 0, 9);
        Use(Make<DodgeRollSkill>("Roll"), 0, Vector3.UnitX);
        Step(10, 0.1);
        Assert.Equal(6 * 0.6f / 0.7f, Ann.EntityTransform.Position.X, 0.01f);
    }

    [Fact]
    public void DamageAddsUp()
    {
        var fire = Make<DamageElement>("Fire");
        Assert.Empty(strike.GetAttackDamages(Ann, 1, false));
        strike.skillAttackType = Skill.SkillAttackType.Normal;
        // The second range is added for each level above the first: at level 3 the damage is 10 +
        // 2 * 1 to 20 + 2 * 2. It names no element and so falls under the default one, while the
        // fire does not grow.
        strike.damageAmount.amount = new IncrementalMinMaxFloat(new MinMaxFloat(10, 20), new MinMaxFloat(1, 2));
        strike.additionalDamageAmounts = [new DamageIncremental { damageElement = fire, amount = new(new MinMaxFloat(3, 4)) }];
        var damages = strike.GetAttackDamages(Ann, 3, false);
        Assert.Equal((new MinMaxFloat(12, 24), new MinMaxFloat(3, 4)), (damages[Game.DefaultDamageElement], damages[fire]));
    }

    /// <summary>
    /// Passes no damages, as the skills cast here only heal, buff or move.
    /// </summary>
    private void Use(BaseSkill skill, uint target, Vector3 aimed = default) => skill.ApplySkill(
        Ann, 1, false, CharacterItem.Empty, 0, 0, [], target, new AimPosition { type = AimPositionType.Position, position = aimed }, null, null);
}
