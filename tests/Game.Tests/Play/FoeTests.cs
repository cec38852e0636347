using Engine.Devices;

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

    [Fact]
    public void AGuardStrikesOnTheRunWhoeverRunsFromHim()
    {
        PlayAlone(NewCharacter("Hunter", "Ada"));
        TakeControls();
        EndSafeAreas();
        EndBeasts();
        var (stand, ahead) = Lane.Find(20);
        Hero.Teleport(stand, Angles.LookRotation(ahead), false);
        Step(40);
        var template = GameInstance.MonsterCharacterEntities.Values.First(entity => entity.GameObject.Name == "CampGuard");
        var identity = Manager.Assets.GetObjectInstance(template.Identity.HashAssetId, stand + ahead * 3, Quaternion.Identity)!;
        Manager.Assets.NetworkSpawn(identity);
        var foe = identity.Get<BaseMonsterCharacterEntity>()!;
        foe.SetTargetEntity(Hero);
        Keyboard.Set(Key.V, true);
        Keyboard.Set(Key.S, true);
        var (ran, chased) = (0f, 0f);
        for (var i = 0; i < 160; i++)
        {
            (Hero.CurrentHp, foe.CurrentHp) = (Hero.MaxHp, foe.MaxHp);
            var (place, foesPlace) = (Hero.EntityTransform.Position, foe.EntityTransform.Position);
            Step();
            ran += Vector3.Distance(place, Hero.EntityTransform.Position);
            chased += foe.IsAttacking ? Vector3.Distance(foesPlace, foe.EntityTransform.Position) : 0;
        }
        Keyboard.Set(Key.V, false);
        Keyboard.Set(Key.S, false);
        Assert.InRange(ran, 10, 30);
        Assert.InRange(chased, 1, 20);
    }
}
