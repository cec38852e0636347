/*
 * Lets two wolves hunt a hero who steps aside whenever one begins to charge along a lane, and
 * counts how often both end up tumbled. Everybody is healed in each frame, so the fight lasts for
 * all 1200 of them.
 */
namespace Play;

/// <summary>What wolves do together, and what that is worth to whoever looks.</summary>
public sealed class PackTests : PlayTest
{
    /// <summary>One holds his eye, the other bars the way.</summary>
    [Fact]
    public void WhoeverStepsOutOfAChargeHasOneWolfRunIntoTheOther()
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        TakeControls();
        EndSafeAreas();
        EndBeasts();
        var (stand, ahead) = Lane.Find(20, isWide: true);
        Hero.Teleport(stand, Angles.LookRotation(ahead), false);
        Step(40);
        var pack = new[] { 0, 2 }.Select(aside => Put("Wolf", stand + ahead * 4 + Hero.EntityTransform.Right * aside)).ToArray();
        foreach (var wolf in pack)
            wolf.SetTargetEntity(Hero);
        var (charges, heaps, wasCharging) = (0, 0, false);
        for (var frame = 0; frame < 1200; frame++, Step())
        {
            foreach (var one in pack.Append<BaseCharacterEntity>(Hero))
                one.CurrentHp = one.MaxHp;
            var striker = Array.Find(pack, wolf => wolf.Intent is HeavyBlow { shape: BlowShape.Lane });
            // Only the beginning of a charge counts. If the second wolf starts while the first is
            // still at it, that is the same charge, and the hero steps aside once.
            if (striker is not null && !wasCharging)
            {
                charges++;
                Hero.PointClickMovement(Hero.EntityTransform.Position + striker.EntityTransform.Right * 2.2f);
            }
            wasCharging = striker is not null;
            if (!pack.All(wolf => wolf.IndexOfBuff(BuffType.StatusEffect, BaseGameData.MakeDataId("Tumbled")) >= 0))
                continue;
            heaps++;
            // Ends the tumble at once, or the same heap would be counted again in the next frame.
            foreach (var wolf in pack)
                wolf.Buffs.Clear();
        }
        Assert.InRange(charges, 2, 20);
        // At least every second charge must end in a heap: with 5 charges, 3 heaps.
        Assert.InRange(heaps, charges / 2f, charges);
    }
}
