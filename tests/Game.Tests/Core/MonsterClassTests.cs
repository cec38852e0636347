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
        Assert.Equal(new MinMaxFloat(2, 8), wolf.DamageAmount.amount.GetAmount(1));
        wolf.defaultLevel = 3;
        Assert.Equal(new MinMaxInt(79, 129), wolf.AdjustedRandomExp.GetAmount(1));
    }

    [Fact]
    public void ResistanceIsCappedAfterEachPart()
    {
        var stun = Make<StatusEffect>("Stun");
        stun.maxResistanceAmount = 0.5f;
        wolf.statusEffectResistances = Array.ConvertAll(
            (float[])[0.4f, 0.3f, -0.2f], amount => new StatusEffectResistanceIncremental { statusEffect = stun, amount = new(amount) });
        Assert.Equal(0.3f, wolf.GetCharacterStatusEffectResistances(1)[stun], 0.0001f);
    }
}
