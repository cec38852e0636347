/*
 * Sends single missiles from Ann along the z axis and checks whose health drops. The first test
 * covers walls, locked targets and explosions; the second covers thick obstacles close to the
 * archer. Both set the scene, let two steps run, call Setup on a missile and then step on before
 * comparing health.
 */
using Engine.Space;

namespace Living;

public sealed class MissileTests : VillageTest
{
    // Ann shoots at the wolf; a second one stands behind.
    [Theory]
    [InlineData(0, false, false, true, false)]
    [InlineData(0, true, false, false, false)]
    [InlineData(0, false, true, false, true)]
    [InlineData(6, false, false, true, true)]
    [InlineData(6, true, false, true, true)]
    public void It_hits_what_it_meets_or_all_around(float explodeDistance, bool isWalled, bool isLocked, bool hurtsWolf, bool hurtsOther)
    {
        var other = Enter<MonsterCharacterEntity>("Other", new Vector3(0, 0, 7), wolf => wolf.characterDatabase = Beast);
        Wolf.Transform.Position = new Vector3(0, 0, 4);
        if (isWalled)
        {
            var wall = new GameObject("wall") { Transform = { Position = new Vector3(0, 1, 2) } };
            wall.Layer = Game.attackObstacleLayers[0];
            wall.Add<BoxCollider>().Size = new Vector3(4, 4, 0.1f);
        }
        Step(2);
        var missile = new GameObject("missile") { Transform = { Position = new Vector3(0, 0.5f, 0.6f) } }.Add<MissileDamageEntity>();
        // With 6, a burst at the wall at z = 2 still reaches the wolf at 4 and the other at 7.
        // With 0, just the one that is met is hurt, and a locked target is hit past the wolf in
        // front of it.
        missile.explodeDistance = explodeDistance;
        missile.Setup(
            Ann.GetInfo(), null, 1, 0, 0, new() { [Game.DefaultDamageElement] = new(10, 10) }, null, 0, null, 10, 20, isLocked ? other : null);
        var before = (Ann.CurrentHp, Wolf.CurrentHp, other.CurrentHp);
        Step(20);
        // Ann is inside the burst as well, but must not be hurt by her own missile.
        Assert.Equal(
            (before.Item1, before.Item2 - (hurtsWolf ? 10 : 0), before.Item3 - (hurtsOther ? 10 : 0)),
            (Ann.CurrentHp, Wolf.CurrentHp, other.CurrentHp));
    }

    /// <summary>One sees through a tree beside the archer, so it stops nothing, however thick it is and however short the arrow's steps are.</summary>
    [Theory]
    [InlineData(1.2f, false, true)]
    [InlineData(3.2f, false, false)]
    [InlineData(1.2f, true, true)]
    public void A_thick_trunk_or_a_horse_beside_the_archer_stops_no_arrow(float distance, bool isHorse, bool isHit)
    {
        Wolf.Transform.Position = new Vector3(0, 0, 7);
        // The box is 2 deep, so its near side lies exactly at the given distance. At 1.2 the tree
        // is let through, at 3.2 it stops the arrow.
        var oak = new GameObject("oak") { Transform = { Position = new Vector3(0, 1, distance + 1) }, Layer = isHorse ? Game.vehicleLayer : Game.harvestableLayer };
        oak.Add<BoxCollider>().Size = new Vector3(2, 4, 2);
        DamageableEntity beside = isHorse ? oak.Add<VehicleEntity>() : oak.Add<HarvestableEntity>();
        beside.CurrentHp = 500;
        oak.Add<DamageableHitBox>();
        Step(2);
        var arrow = new GameObject("arrow") { Transform = { Position = new Vector3(0, 0.5f, 0.6f) } }.Add<MissileDamageEntity>();
        arrow.Setup(Ann.GetInfo(), null, 1, 0, 0, new() { [Game.DefaultDamageElement] = new(10, 10) }, null, 0, null, 10, 20, null);
        var before = Wolf.CurrentHp;
        // Steps of a sixtieth of a second make the arrow spend several of them inside the trunk.
        Step(60, 1 / 60.0);
        Assert.Equal(isHit, Wolf.CurrentHp < before);
    }
}
