/*
 * Checks areas that act on whoever stands in them: safe areas, a strike at set moments and a
 * lasting fire. The tests place sphere triggers around the origin, move Ann or the wolf, and step
 * time forward so that entering, leaving and damage are worked out. Damage is counted through the
 * wolf's onReceivedDamage event.
 */
using Engine.Space;

namespace Living;

public class ZoneTests : VillageTest
{
    [Fact]
    public void WhoLeavesOneOfTwoSafeAreasStaysSafe()
    {
        MakeArea<SafeArea>(new Vector3(0, 0, 0));
        // The areas reach from -3 to 3 and from 1 to 7 along x. At 6 Ann has left the first and
        // entered the second; at 20 she is outside both.
        MakeArea<Brevant.SafeZone>(new Vector3(4, 0, 0));
        Step(3);
        Assert.True(Ann.IsInSafeArea);
        MoveTo(6);
        Assert.True(Ann.IsInSafeArea);
        MoveTo(20);
        Assert.False(Ann.IsInSafeArea);

        void MoveTo(float x)
        {
            Ann.Transform.Position = new Vector3(x, 0, 0);
            Step(5);
        }
    }

    [Fact]
    public void ASafeAreaIsFoundAmongManyOtherThings()
    {
        MakeArea<SafeArea>(new Vector3(0, 0, 20));
        // Thirty other triggers lie around the origin, so a search that stops after a few hits
        // would miss the safe area.
        for (var i = 0; i < 30; i++)
        {
            var pond = new GameObject("Pond");
            pond.Add<SphereCollider>().IsTrigger = true;
            pond.Add<NoConstructionArea>();
        }
        Step();
        // The centre is 20 away and the radius is 3, so the edge is 17 away: within 18 but not
        // within 16.
        Assert.Equal(17, SafeArea.DistanceFrom(default), 0.01);
        Assert.Equal((true, false), (SafeArea.IsAt(default, 18), SafeArea.IsAt(default, 16)));
    }

    [Fact]
    public void AnAreaStrikesAtItsMomentsAndSparesWhoMadeIt()
    {
        var holder = new GameObject("Storm");
        holder.Add<SphereCollider>().Radius = 5;
        holder.Get<SphereCollider>()!.IsTrigger = true;
        var area = holder.Add<TargetAreaDamageEntity>();
        // Two equal moments must both strike. The one at 9 lies beyond the area's life and must
        // not.
        area.applyDamageTime = [0.5f, 0.5f, 1, 9];
        Manager.Assets.NetworkSpawn(area.Identity);
        var hits = 0;
        Wolf.onReceivedDamage += (_, _, _, _, _, _, _, _, _, _) => hits++;
        var damage = new Dictionary<DamageElement, MinMaxFloat> { [Game.DefaultDamageElement] = new(5, 5) };
        area.Setup(Ann.GetInfo(), null, 0, 0, 0, damage, null, 0, null, 2, 0);
        // 0.4 seconds have passed here, then 0.7 and at last 2.7, which gives 0, 2 and 3 hits.
        Step(4, 0.1);
        Assert.Equal(0, hits);
        Step(3, 0.1);
        Assert.Equal(2, hits);
        Step(20, 0.1);
        Assert.Equal(3, hits);
        Assert.False(area.Exists());
        // Ann stands inside too, but the strike was set up in her name.
        Assert.Equal(Ann.MaxHp, Ann.CurrentHp);
    }

    [Theory]
    [InlineData(0, 2)]
    [InlineData(4.5f, 2)] // only the head is outside
    [InlineData(9, 0)]
    public void WhoStandsInFireBurnsOnceATimeWhereverHisHeadIs(float away, int burns)
    {
        // The head is a second collider on the same wolf, so being in the fire with both must
        // still count as one burn at a time. At 4.5 it sits at 5.5, beyond the radius of 5, while
        // the body is inside.
        var head = new GameObject("Head", Wolf.GameObject);
        head.Transform.LocalPosition = new Vector3(0, 0, 1);
        var ball = head.Add<SphereCollider>();
        (ball.Radius, ball.IsTrigger) = (0.25f, true);
        head.Add<CharacterHitBox>();
        var holder = new GameObject("Fire");
        var collider = holder.Add<SphereCollider>();
        (collider.Radius, collider.IsTrigger) = (5, true);
        var fire = holder.Add<AreaDamageEntity>();
        Manager.Assets.NetworkSpawn(fire.Identity);
        fire.Setup(Ann.GetInfo(), null, 0, 0, 0, new() { [Game.DefaultDamageElement] = new(5, 5) }, null, 0, null, 60, 1);
        // The wolf starts inside the fire, so the case at 9 also shows that leaving stops the
        // burning.
        Step(3);
        Wolf.Transform.Position = new Vector3(0, 0, away);
        Step(3);
        // Counting starts after the move, so earlier burns are left out. Two seconds follow, with
        // one burn a second expected.
        var hits = 0;
        Wolf.onReceivedDamage += (_, _, _, _, _, _, _, _, _, _) => hits++;
        Step(20, 0.1);
        Assert.Equal(burns, hits);
    }

    private static void MakeArea<T>(Vector3 position)
        where T : SafeArea, new()
    {
        var zone = new GameObject("Zone");
        zone.Transform.Position = position;
        var collider = zone.Add<SphereCollider>();
        (collider.Radius, collider.IsTrigger) = (3, true);
        // Added last, when the trigger already has its position and size.
        zone.Add<T>();
    }
}
