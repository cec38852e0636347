/*
 * Takes a pet from its item to a living entity and back. The constructor builds a wolf template
 * and registers it as a prefab, with its assetId set beforehand, and gives it to the whistle. The
 * test steps the game after Summon and after UnSummon before it looks at the entity or at Ann's
 * items.
 */
using Engine.Net;

namespace Records;

public class SummonTests : Items.LivingHeroTest
{
    private readonly PetItem whistle;

    public SummonTests()
    {
        var wolf = Make<MonsterCharacter>("Wolf");
        wolf.stats.baseStats.hp = 60;
        wolf.summonerBuff = wolf.summonerBuff with { duration = new IncrementalFloat { baseAmount = 9 } };
        var template = new GameObject("Wolf", null, new Transform(), false, true);
        var identity = template.Add<NetworkIdentity>();
        identity.assetId = "Wolf";
        template.Add<MonsterCharacterEntity>().characterDatabase = wolf;
        BaseGameNetworkManager.Singleton!.Assets.RegisterPrefab(identity);
        whistle = Add(new PetItem { Name = "Whistle", petEntity = template.Get<MonsterCharacterEntity>() });
        Game.petDeadLockDuration = 30;
        Game.petUnSummonLockDuration = 5;
    }

    /// <summary>
    /// A pet sent back alive is locked for petUnSummonLockDuration, 5, a dead one for
    /// petDeadLockDuration, 30.
    /// </summary>
    [Theory]
    [InlineData(40, 5)]
    [InlineData(0, 30)]
    public void A_pet_comes_and_goes_with_what_it_learnt(int hp, float locked)
    {
        var pet = CharacterSummon.Create(SummonType.PetItem, whistle.DataId);
        pet.Summon(Ann, 3, 0, 12, hp, 1);
        Step();
        Assert.Same(Ann, pet.CacheEntity!.Summoner);
        Assert.Equal((3, 12, hp, hp == 0), (pet.Level, pet.Exp, pet.CurrentHp, pet.ShouldRemove()));
        Assert.Equal(9, pet.GetBuff().GetDuration());
        // Changed on the entity after summoning with 12, so the 20 found in the item must come
        // from there.
        pet.CacheEntity.Exp = 20;

        pet.UnSummon(Ann);
        Step();
        Assert.Null(pet.CacheEntity);
        var item = Assert.Single(Ann.NonEquipItems, entry => entry.dataId == whistle.DataId);
        Assert.Equal((3, 20, locked), (item.level, item.exp, item.lockRemainsDuration));
    }
}
