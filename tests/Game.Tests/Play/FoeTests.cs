namespace Play;

/// <summary>What the land's foes ask for, beyond striking them.</summary>
public sealed class FoeTests : PlayTest
{
    [Theory]
    [InlineData("OffBalance")]
    [InlineData("Stun")]
    public void AGuardsShieldIsDownWhileHeIsDazed(string effect)
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        var guard = Scenes.FindAll<BaseMonsterCharacterEntity>().First(monster => monster.GameObject.Name == "CampGuard" && monster.Identity.IsSpawned);
        var rule = (CommonGameplayRule)GameInstance.Singleton.GameplayRule;
        Assert.InRange(rule.GetBlockChance(Hero, guard), 0.3f, 0.4f);
        guard.ApplyBuff(BaseGameData.MakeDataId(effect), BuffType.StatusEffect, 1, Hero.GetInfo(), null);
        guard.ForceMakeCaches(); // far away nobody looks at him
        Assert.InRange(rule.GetBlockChance(Hero, guard), 0, 0.05f);
    }
}
