/*
 * Lets one ailment work on a hero of level 12 for some seconds and checks what share of his full
 * health he had lost at the worst moment.
 */
namespace Play;

/// <summary>Whatever there is a cure for, or water against, is worth the cure.</summary>
public class WoundTests : PlayTest
{
    [Theory]
    [InlineData("Bleeding", 6, 0.03f, 0.3f)]
    [InlineData("Food Poisoning", 20, 0.08f, 0.5f)]
    [InlineData("Poison", 8, 0.03f, 0.4f)]
    [InlineData("thirst", 60, 0.2f, 0.8f)]
    public void ItHurtsAndDoesNotKillAtOnce(string wound, int seconds, float least, float most)
    {
        TutorialManager.SkipFor("Ada");
        PlayAlone(NewCharacter("Guardian", "Ada"));
        EndSafeAreas();
        Hero.Level = 12;
        Step(5);
        Hero.CurrentHp = Hero.MaxHp;
        // Thirst isn't applied here but comes from the water held at 0 in the loop.
        if (GameInstance.StatusEffects.Values.FirstOrDefault(effect => effect.DefaultTitle == wound) is { } effect)
            Hero.ApplyBuff(effect.DataId, BuffType.StatusEffect, 1, EntityInfo.Empty, null);
        var worst = Hero.CurrentHp;
        for (var passed = 0.0; passed < seconds; passed += 0.05)
        {
            if (wound == "thirst")
                Hero.CurrentWater = 0;
            Step();
            worst = Math.Min(worst, Hero.CurrentHp);
        }
        // The lowest health counts, even if he recovers: with 1000 points, bleeding must leave
        // between 700 and 970.
        Assert.InRange(1 - (float)worst / Hero.MaxHp, least, most);
    }
}
