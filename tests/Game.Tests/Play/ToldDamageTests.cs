/*
 * Strikes a wolf of the hero's level with the plain attack and then with each skill, and compares
 * each blow with the range that ToldDamage gives. Strike sets asked and plays frames, while the
 * handler on the wolf adds matching damage to dealt. The theory method then checks that list,
 * which Strike empties for the next skill.
 */
namespace Play;

/// <summary>What a blow takes from a beast of one's own level is what the character's page and the skill's tip say.</summary>
public sealed class ToldDamageTests : PlayTest
{
    private const int Blows = 4;
    /// <summary>
    /// Each try lasts 40 steps, so a skill that never hits gives up after 800.
    /// </summary>
    private const int LongestTries = 20;

    private readonly List<int> dealt = [];
    /// <summary>
    /// The skill whose blows count now; null stands for the plain attack.
    /// </summary>
    private BaseSkill? asked;

    [Theory]
    [InlineData("Guardian", 1.7f, "Strike", "StunningBlow", "Sweep")]
    [InlineData("Hunter", 4.5f, "PowerShot", "LegShot", "ArrowRain")]
    public void ABlowTakesWhatTheScreenSays(string className, float distance, params string[] skills)
    {
        PlayAlone(NewCharacter(className, "Ada"));
        (Hero.Level, Hero.Skills) = (20, [.. skills.Select(skill => CharacterSkill.Create(GameInstance.FindSkill(skill)!, 1))]);
        if (className == "Hunter")
            TakeHeavyArrows();
        // Level, skills and weapon have just changed, and the expected damage is read from
        // CachedData.
        Hero.ForceMakeCaches();
        TakeControls();
        EndSafeAreas();
        EndBeasts();
        var (stand, ahead) = Lane.Find(8);
        Hero.Teleport(stand, Angles.LookRotation(ahead), false);
        Step(40);
        var wolf = Put("Wolf", stand + ahead * distance, Angles.LookRotation(-ahead));
        wolf.Level = Hero.Level;
        // Must follow the change of level, so that the stats belong to it.
        wolf.InitStats();
        wolf.Get<MonsterActivityComponent>()!.Enabled = false;
        wolf.SetTargetEntity(Hero);
        Step();
        if (className == "Hunter") // what falls from above would find it at times
            Array.Find(wolf.HitBoxes, box => box.Position == HitBoxPosition.Head)!.GameObject.SetActive(false);
        // Drops other kinds of damage, damage over time and late blows of another skill, none of
        // which the told range describes.
        wolf.onReceivedDamage += (_, _, _, kind, damage, _, skill, _, _, isDamageOverTime) =>
        {
            if (kind == CombatAmountType.NormalDamage && !isDamageOverTime && skill == asked)
                dealt.Add(damage);
        };
        // The null in front stands for the plain attack; for it the damages come from the right
        // hand.
        foreach (var skill in skills.Select(GameInstance.FindSkill).Prepend(null))
        {
            var damages = skill?.GetAttackDamages(Hero, Hero.CachedData.Skills[skill], false) ?? Hero.CachedData.RightHandDamages;
            var takesArrow = skill is null or { requireAmmoType: RequireAmmoType.BasedOnWeapon };
            var told = GameDataHelpers.GetSumDamages(ToldDamage.Of(Hero, damages, takesArrow: takesArrow)!);
            Strike(wolf, skill);
            // Strike may give up with too few blows, and Assert.All would pass on an empty list.
            Assert.True(dealt.Count >= Blows, $"{skill?.Name} hits nobody");
            // Blows are whole numbers, so only the lower end is rounded down: 12.6 to 15.4 allows
            // 12 through 15.
            Assert.All(dealt, damage => Assert.InRange(damage, MathF.Floor(told.min), told.max));
        }
    }

    // One that hardly adds to the bow could be forgotten, and nobody would see it.
    private static void TakeHeavyArrows()
    {
        Hero.EquipWeapons = new() { rightHand = Make("HorizonBow", 1) };
        Hero.NonEquipItems = [Make("SkyArrow", 500)];
    }

    private static CharacterItem Make(string id, int amount) => CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId(id)], 1, amount);

    private void Strike(BaseMonsterCharacterEntity wolf, BaseSkill? skill)
    {
        var controller = (BrevantCharacterController)BasePlayerCharacterController.Singleton!;
        var place = wolf.EntityTransform.Position;
        (asked, var tries) = (skill, 0);
        dealt.Clear();
        while (dealt.Count < Blows && tries++ < LongestTries)
        {
            // Each try begins alike: no usages or buffs left from the last one, the wolf back at
            // the place aimed at, and full mana and stamina.
            Hero.SkillUsages.Clear();
            wolf.Buffs.Clear();
            wolf.Teleport(place, wolf.EntityTransform.Rotation, false);
            wolf.SetTargetEntity(Hero); // an arrow does more to whoever fights nobody
            (Hero.CurrentMp, Hero.CurrentStamina) = (Hero.MaxMp, Hero.MaxStamina);
            if (skill is null)
                controller.SetTarget(wolf);
            else
                controller.UseHotkey(HotkeyType.Skill, skill.Id, AimPosition.CreatePosition(place));
            for (var frame = 0; frame < 40; frame++)
            {
                // Filled up at every frame, so that the wolf outlives all the blows.
                wolf.CurrentHp = wolf.MaxHp;
                Step();
            }
        }
    }
}
