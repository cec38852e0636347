/*
 * Compares what a Hunter's plain arrow and his PowerShot deal on average to the same wolf from the
 * same place. FindAverage runs once for each, with null standing for the arrow, and gives its
 * orders through the player's controller. It collects damage from the wolf's event and resets both
 * fighters before each try. The foe's name decides whether the wolf has no target, has him as its
 * target, or is also off balance.
 */
namespace Play;

/// <summary>Who waits for it and pays for it also sees the larger number, wherever he stands.</summary>
public sealed class PowerShotTests : PlayTest
{
    private const int Level = 10;
    private const int Shots = 6;
    /// <summary>
    /// Ends the search when too few hits of the expected kind turn up.
    /// </summary>
    private const int LongestTries = 30;
    private const float Harder = 1.2f;

    [Theory]
    [InlineData(10, "strolls")]
    [InlineData(8, "fights")]
    [InlineData(8, "is open")]
    public void ItHitsHarderThanAnArrowFromTheSamePlace(float distance, string foe)
    {
        PlayAlone(NewCharacter("Hunter", "Ada"));
        var powerShot = GameInstance.FindSkill("PowerShot")!;
        (Hero.Level, Hero.Skills) = (Level, [CharacterSkill.Create(powerShot, 1)]);
        // Level and skills were assigned directly, so what is derived from them has to be built
        // anew before he fights.
        Hero.ForceMakeCaches();
        TakeControls();
        EndSafeAreas();
        EndBeasts();
        var (stand, ahead) = Lane.Find(14);
        Hero.Teleport(stand, Angles.LookRotation(ahead), false);
        Step(40);
        var wolf = Put("Wolf", stand + ahead * distance, Angles.LookRotation(-ahead));
        wolf.Level = Level;
        wolf.InitStats();
        wolf.Get<MonsterActivityComponent>()!.Enabled = false;
        // Only one kind is averaged. In "fights" a lucky critical hit is left out, or it could
        // lift one average and not the other.
        var expected = foe == "fights" ? CombatAmountType.NormalDamage : CombatAmountType.CriticalDamage; // whatever chance adds
        var (arrow, shot) = (FindAverage(null), FindAverage(powerShot));
        // An arrow that averages 50 asks for at least 60 from the skill.
        Assert.True(shot >= arrow * Harder, $"{shot:0} instead of {arrow:0}");

        double FindAverage(BaseSkill? skill)
        {
            var controller = (BrevantCharacterController)BasePlayerCharacterController.Singleton!;
            var dealt = new List<int>();
            ReceivedDamageDelegate note = (_, _, _, kind, damage, _, with, _, _, _) =>
            {
                if (with == skill && kind == expected)
                    dealt.Add(damage);
            };
            wolf.onReceivedDamage += note;
            for (var tries = 0; dealt.Count < Shots && tries < LongestTries; tries++)
            {
                // Without this a skill used in the last try could still be cooling down.
                Hero.SkillUsages.Clear();
                wolf.Buffs.Clear();
                wolf.Teleport(stand + ahead * distance, Angles.LookRotation(-ahead), false);
                wolf.SetTargetEntity(foe == "strolls" ? null : Hero);
                if (foe == "is open")
                    wolf.ApplyBuff(BaseGameData.MakeDataId("OffBalance"), BuffType.StatusEffect, 1, Hero.GetInfo(), null);
                (Hero.CurrentStamina, wolf.CurrentHp) = (Hero.MaxStamina, wolf.MaxHp);
                var count = dealt.Count;
                if (skill is null)
                    controller.SetTarget(wolf);
                else
                    controller.UseHotkey(HotkeyType.Skill, skill.Id, default);
                // Ends with the first hit that counts. A miss, or a hit of another kind, uses up
                // all 60 frames and costs one try.
                for (var frame = 0; frame < 60 && dealt.Count == count; frame++)
                    Step();
                controller.ClearTarget(false);
                Step(30);
            }
            wolf.onReceivedDamage -= note;
            // Fewer than six hits in 30 tries fail here instead of giving an average of too few.
            Assert.Equal(Shots, dealt.Count);
            return dealt.Average();
        }
    }
}
