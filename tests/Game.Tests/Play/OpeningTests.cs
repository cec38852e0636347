/*
 * Measures how much life two skill strikes take from a foe of the hero's own level who is off
 * balance. For each level the hero grows, is dressed and healed, and meets a fresh guard who can't
 * act; the strikes go through the real keyboard, and their sum is compared with the guard's full
 * health.
 */
using Engine.Devices;
using Engine.Space;

namespace Play;

public sealed class OpeningTests : PlayTest
{
    /// <summary>Whoever gets out of a mark in time has earned much of the fight, and never all of it.</summary>
    [Fact]
    public void TwoStrikesIntoAGoldenRingAreMuchOfAnEqualsLife()
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        TakeControls();
        EndSafeAreas();
        EndBeasts();
        var (stand, ahead) = Lane.Find(20, false);
        // The level he was last dressed for, so that Wear is told of 1 to 3, then 3 to 5, then 5
        // to 8.
        var worn = 1;
        foreach (var level in (int[])[3, 5, 8])
        {
            Grow(level);
            UsualThings.Wear(Hero, "Guardian", worn, level);
            UsualThings.Renew(Hero, "Guardian");
            UsualThings.Restore(Hero);
            worn = level;
            Hero.Teleport(stand, Angles.LookRotation(ahead), false);
            Step(10);
            var foe = Put("CampGuard", stand + ahead * 1.8f);
            foe.Level = level;
            // Comes after the level, which the stats depend on.
            foe.InitStats();
            foe.SetTargetEntity(Hero);
            foe.Get<MonsterActivityComponent>()!.Enabled = false;
            foe.ApplyBuff(BaseGameData.MakeDataId("OffBalance"), BuffType.StatusEffect, 1, Hero.GetInfo(), null);
            Step(2);
            var strikes = new List<int>();
            // Damage without a skill is left out, so a plain blow can't be taken for one of the
            // two strikes.
            foe.onReceivedDamage += (_, _, _, _, amount, _, skill, _, _, _) => strikes.AddRange(skill is null ? [] : [amount]);
            for (var press = 0; press < 2; press++)
            {
                Keyboard.Set(Key.Digit1, true);
                Step(2, 1 / 60.0);
                Keyboard.Set(Key.Digit1, false);
                // Lets the first strike play out before the key is pressed again.
                Step(40, 1 / 60.0);
            }
            Step(20);
            Assert.Equal(2, strikes.Count);
            Assert.InRange((float)strikes.Sum() / foe.MaxHp, 0.3f, 0.5f);
            foe.NetworkDestroy();
            Step(2);
        }
    }

    private static void Grow(int level)
    {
        // Gives just what is missing to the next level, so he rises one level at a time.
        while (Hero.Level < level)
            Hero.RewardExp(Hero.GetNextLevelExp() - Hero.Exp, 1, RewardGivenType.None, 1, 1);
        Hero.IncreaseCurrency(GameInstance.HuntingPointCurrency, 20);
        for (var i = 0; i < 20; i++, Step())
            AutomaticPlayer.SpendPoints();
    }
}
