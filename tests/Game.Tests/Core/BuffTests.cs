/*
 * Checks that resistance decides whether a status effect takes hold, and that message texts are
 * filled in from the playing character. The constructor registers one stun with the game, and the
 * theory applies it to Ann, whom the base class provides.
 */
namespace Core;

public class BuffTests : Items.LivingHeroTest
{
    private readonly StatusEffect stun = new() { Name = "Dizzy", defaultTitle = "Stun" };

    public BuffTests()
    {
        // Long enough for the stun to be still there when the buffs are counted.
        stun.buff.duration.baseAmount = 60;
        GameInstance.AddStatusEffects([stun]);
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 0)]
    public void WhoResistsFullyIsNeverStunned(float resistance, int buffs)
    {
        GameInstance.PlayerCharacters[Ann.DataId].statusEffectResistances =
            [new StatusEffectResistanceIncremental { statusEffect = stun, amount = new IncrementalFloat(resistance, 0) }];
        var applying = new[] { new StatusEffectApplying { statusEffect = stun, buffLevel = new IncrementalInt(1, 0) } };
        // Up to 20 tries, ending with the first buff: a resistance of 1 must withstand them all,
        // while 0 must let one through.
        for (var i = 0; i < 20 && Ann.Buffs.Count == 0; i++)
            applying.ApplyStatusEffect(1, Ann.GetInfo(), null, Ann);
        Assert.Equal(buffs, Ann.Buffs.Count);
    }

    [Fact]
    public void TextsNameThePlayer()
    {
        var messages = new DefaultMessageManager();
        Assert.Equal("Hello ? (?), @LEVEL", messages.ReplaceKeysToMessages("Hello @characterName (@level), @LEVEL"));
        GameInstance.PlayingCharacter = new PlayerCharacterData { CharacterName = "Ann", Level = 1234 };
        Assert.Equal("Hello Ann (1,234) @gold", messages.ReplaceKeysToMessages("Hello @characterName (@level) @gold"));
    }
}
