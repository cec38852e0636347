/*
 * Checks how a monster's data becomes the values used in play. Amounts are shifted so that they
 * hold at defaultLevel, Validate moves values from former fields to their present places, and
 * resistances are summed up part by part.
 */
namespace Core;

public class MonsterClassTests : GameTest
{
    private readonly MonsterCharacter wolf = Make<MonsterCharacter>("Wolf");

    [Fact]
    public void IsAsStrongAsWrittenAtItsOwnLevel()
    {
        wolf.defaultLevel = 5;
        wolf.damageAmount.amount = new IncrementalMinMaxFloat(new MinMaxFloat(10, 20), new MinMaxFloat(2, 3));
        wolf.randomExp = new IncrementalMinMaxInt(new MinMaxInt(100, 150), new MinMaxFloat(10.5f, 10.5f));
        Assert.Equal(new MinMaxFloat(10, 20), wolf.DamageAmount.amount.GetAmount(5));
        // Four levels below its own the wolf loses four increases: 10 - 4 * 2 = 2 and 20 - 4 * 3 =
        // 8.
        Assert.Equal(new MinMaxFloat(2, 8), wolf.DamageAmount.amount.GetAmount(1));
        wolf.defaultLevel = 3;
        // The shift follows the changed defaultLevel: two levels down take 2 * 10.5 = 21 from both
        // ends.
        Assert.Equal(new MinMaxInt(79, 129), wolf.AdjustedRandomExp.GetAmount(1));
    }

    /// <summary>
    /// Former experience is taken only where the present one is 0, but a former drop limit other
    /// than 0 replaces the present one.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 8, 7, 9, 8)]
    [InlineData(5, 3, 4, 5, 5, 3)]
    public void FormerFieldsFindTheirPlace(int exp, byte formerMost, byte most, int paid, int paidMost, byte mostThen)
    {
        var (hide, meat, herbs) = (new ItemDrop { dropRate = 1 }, new ItemDrop { dropRate = 0.5f }, new ItemDropTable());
        wolf.randomExp.baseAmount = new MinMaxInt(exp, exp);
        (wolf.randomExpMin, wolf.randomExpMax) = (7, 9);
        wolf.itemDropManager = new() { randomItems = [hide], maxDropItems = most };
        wolf.SetDrops([meat]);
        wolf.SetMaxDrops(formerMost);
        (wolf.itemDropTable, wolf.itemDropTables) = (herbs, [herbs]);
        Assert.True(wolf.Validate());
        Assert.Equal((new MinMaxInt(paid, paidMost), mostThen), (wolf.randomExp.baseAmount, wolf.itemDropManager.maxDropItems));
        Assert.Equal([hide, meat], wolf.itemDropManager.randomItems);
        Assert.Equal([herbs, herbs], wolf.itemDropManager.itemDropTables);
        // Validate returns whether it changed anything. A second run would add the drops again if
        // the former fields weren't emptied.
        Assert.False(wolf.Validate());
    }

    [Fact]
    public void ResistanceIsCappedAfterEachPart()
    {
        var stun = Make<StatusEffect>("Stun");
        stun.maxResistanceAmount = 0.5f;
        // 0.4 + 0.3 is capped to 0.5 before -0.2 is added, which leaves 0.3. A cap on the whole
        // sum would give 0.5.
        wolf.statusEffectResistances = Array.ConvertAll(
            (float[])[0.4f, 0.3f, -0.2f], amount => new StatusEffectResistanceIncremental { statusEffect = stun, amount = new(amount) });
        Assert.Equal(0.3f, wolf.GetCharacterStatusEffectResistances(1)[stun], 0.0001f);
    }
}
