/*
 * Checks that a blow that lands and a potion that is drunk each start their sound once, and that a
 * blow out of reach starts none. Each test acts on the host's hero and then calls Hear, which
 * itself steps the game and gathers the places where new effects with that sound appear.
 */
using Engine.Sounds;

namespace Play;

public class HeardTests : PlayTest
{
    public HeardTests()
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        Step(5);
    }

    [Fact]
    public void ABlowIsHeardOnceWhereItLands()
    {
        Hero.Teleport(new Vector3(21, 4, 95), Quaternion.Identity, true); // out of the village
        Step(5);
        var hen = Scenes.FindAll<BaseMonsterCharacterEntity>().First(monster => monster.Name == "Chicken");
        // The hen must stay where she is put, or distance and place would be left to chance.
        hen.Get<MonsterActivityComponent>()!.Enabled = false;
        hen.StopMove();
        hen.Teleport(Hero.EntityTransform.Position + Vector3.UnitZ, Quaternion.Identity, false);
        Step(5);
        var isLeftHand = false;
        Guest.Strike(Hero, hen, ref isLeftHand);
        var place = Assert.Single(Hear("BladeHit"));
        Assert.InRange(Vector3.Distance(place, hen.EntityTransform.Position), 0, 0.6f);

        hen.Teleport(Hero.EntityTransform.Position + Vector3.UnitZ * 5, Quaternion.Identity, false);
        // Hear takes whatever plays at its first step as new, so nothing of the first blow may
        // still sound by then.
        Step(20);
        Guest.Strike(Hero, hen, ref isLeftHand);
        Assert.Empty(Hear("BladeHit"));
    }

    [Fact]
    public void WhatIsDrunkIsHeardThoughItWorksAtOnce()
    {
        // The whole list is replaced, so the potion lies at index 0, which is the one used below.
        Hero.NonEquipItems = [CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("HealthPotion")])];
        Hero.CurrentHp /= 2;
        Hero.CallServerUseItem(0);
        Assert.Single(Hear("Gulp"));
    }

    /// <summary>Where that sound begins within two seconds.</summary>
    private static List<Vector3> Hear(string name)
    {
        var sound = Assets.Load<Sound>($"Sounds/{name}")!;
        var places = new List<Vector3>();
        var before = new HashSet<GameEffect>();
        for (var i = 0; i < 40; i++)
        {
            Step();
            var playing = Scenes.FindAll<GameEffect>().Where(effect => effect.randomSoundEffects.Contains(sound)).ToHashSet();
            // Only effects that weren't playing one step earlier count, so one that lasts ten
            // steps adds a single place.
            places.AddRange(playing.Except(before).Select(effect => effect.Transform.Position));
            before = playing;
        }
        return places;
    }
}
