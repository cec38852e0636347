/*
 * Checks parts that react to a character's state: fairies showing level and fame, the dissolving
 * of a dead beast's body, and the colliders that a shot or blow passes over. The constructor
 * brings Hero into the world; the tests then change his values or raise his events and look at the
 * parts.
 */
using Engine.Space;

namespace Play;

/// <summary>What hangs on a character and follows what becomes of it.</summary>
public sealed class CharacterPartTests : PlayTest
{
    public CharacterPartTests()
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        Step(5);
    }

    [Fact]
    public void FairiesTellLevelAndFameAndFameStrengthensBlows()
    {
        // Inactive objects are included, because the fairies are still hidden at this point.
        var fairies = Hero.GameObject.GetAllInChildren<FairyFloat>(true);
        var (level, fame) = (fairies.Single(fairy => fairy.isLevel), fairies.Single(fairy => !fairy.isLevel));
        Assert.False(level.GameObject.ActiveSelf || fame.GameObject.ActiveSelf);
        Hero.Level = 5;
        Hero.Currencies = [CharacterCurrency.Create(GameInstance.Currencies[BaseGameData.MakeDataId("Fame")], 40)];
        Step(5);
        Assert.True(level.GameObject.ActiveSelf && fame.GameObject.ActiveSelf);
        Assert.Equal(1.03f, Hero.DamageOutputRate);
        // Raising the event runs its listeners without Hero really dying, so his level and fame
        // stay and the fairies can return.
        Hero.onDead.Invoke();
        Assert.False(level.GameObject.ActiveSelf || fame.GameObject.ActiveSelf);
        Hero.onRespawn.Invoke();
        Assert.True(level.GameObject.ActiveSelf && fame.GameObject.ActiveSelf);
    }

    [Fact]
    public void ABeastsBodyDissolvesSomeTimeAfterItsDeath()
    {
        var hens = Scenes.FindAll<MonsterCharacterEntity>().Where(monster => monster.Name == "Chicken").Take(2).ToArray();
        // The second hen stays alive as a check that dissolving one body leaves the material of
        // another alone.
        var (hen, other) = (hens[0], hens[1].Get<CharacterDissolveComponent>()!.renderers[0]);
        var skin = hen.Get<CharacterDissolveComponent>()!.renderers[0];
        hen.onDead.Invoke();
        Step(20);
        Assert.Equal(0, skin.Material.dissolve);
        Step(40);
        // After 20 steps nothing shows, after 60 the body is partly gone, and after 100 it has
        // dissolved completely.
        Assert.InRange(skin.Material.dissolve, 0.2f, 0.8f);
        Step(40);
        Assert.Equal((1, 0), (skin.Material.dissolve, other.Material.dissolve));
    }

    [Fact]
    public void IgnoredCollidersAreAsBeforeAfterwards()
    {
        var (own, friend) = (new GameObject("own").Add<SphereCollider>(), Hero.Get<Mover>()!);
        var parts = Hero.GameObject.GetAllInChildren<Collider>(true);
        // This pair is ignored before the manager comes in, so clearing the manager's list must
        // leave it ignored and free the others.
        Physics.IgnorePair(own, friend);
        var manager = new IgnoreColliderManager([own]);
        manager.ResetAndSetIgnoreColliders(Hero.GetInfo());
        Assert.All(parts, part => Assert.True(Physics.IsPairIgnored(own, part)));
        manager.ResetAndSetIgnoreColliders(EntityInfo.Empty);
        Assert.Equal([friend], parts.Where(part => Physics.IsPairIgnored(own, part)));
    }
}
