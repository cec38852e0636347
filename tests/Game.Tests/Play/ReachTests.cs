/*
 * Sets beasts on a player and checks the room they keep, whom they go for and what their blows
 * pass through. Each test clears the land, builds its scene and then steps it by a thirtieth of a
 * second, refilling his hit points so that the fight goes on. The worst moment of the whole run
 * decides, not the last one. Three of the tests also demand bites or rushes, so that a run in
 * which nobody fought can't pass.
 */
using Engine.Space;

namespace Play;

/// <summary>Whoever fights stands before the other, where the blows are seen, and not within him.</summary>
public sealed class ReachTests : PlayTest
{
    private const float BodyOfPlayer = 0.3f;
    private const int Pack = 3;
    private const int Packs = 10; // not each has somebody in the way of a charge

    [Theory]
    [InlineData("Deer")]
    [InlineData("Wolf")]
    [InlineData("Bear")]
    [InlineData("CampGuard")]
    public void APackKeepsRoomBeforeWhomItBites(string kind)
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        EndSafeAreas();
        EndBeasts();
        var (least, bites) = (float.MaxValue, 0);
        for (var count = 0; count < Packs; count++)
        {
            GoToTheSquare();
            Step(20);
            var place = Hero.EntityTransform.Position + new Vector3(-6, 0, -3);
            var pack = Enumerable.Range(0, Pack).Select(index => Release(kind, place + new Vector3(index, 0, 1))).ToArray();
            for (var i = 0; i < 300; i++)
            {
                // Read before the refill, so this counts frames in which he was found hurt: two
                // bites in one frame are one.
                bites += Hero.CurrentHp < Hero.MaxHp ? 1 : 0;
                Hero.CurrentHp = Hero.MaxHp;
                Step(1, 1 / 30.0);
                least = MathF.Min(least, pack.Min(FindGap));
            }
            // The next round must have only its own three beasts around him.
            Array.ForEach(pack, beast => beast.NetworkDestroy());
        }
        // An overlap of up to 8 cm is allowed, and ten rounds need more than 20 bites.
        Assert.True(least > -0.08f && bites > 2 * Packs, $"{least} m, {bites} bites");
    }

    /// <summary>They run at an archer far faster than they could get out of each other's way.</summary>
    [Theory]
    [InlineData("Bear", 1)]
    [InlineData("CampGuard", 0.6f)]
    public void WhoeverRushesAtHisPreyEndsBesideTheOthers(string kind, float room)
    {
        PlayAlone(NewCharacter("Hunter", "Ada"));
        EndSafeAreas();
        EndBeasts();
        var (stand, ahead) = Lane.Find(16, isWide: true);
        Hero.Teleport(stand, Quaternion.Identity, false);
        Step(20);
        var right = Vector3.Cross(ahead, Vector3.UnitY);
        // Both start 8 m ahead of him and 2 m from each other.
        var (one, other) = (Release(kind, stand + ahead * 8 + right), Release(kind, stand + ahead * 8 - right));
        var (least, rushes) = (float.MaxValue, 0);
        for (var i = 0; i < 900; i++)
        {
            // Every 5 s he jumps to the other end of the lane, 0 m at frame 0, 14 m at 150, 0 m at
            // 300, so that they have to run at him again.
            if (i % 150 == 0)
                Hero.Teleport(stand + ahead * (i % 300 == 0 ? 0 : 14), Quaternion.Identity, false);
            Hero.CurrentHp = Hero.MaxHp;
            Step(1, 1 / 30.0);
            // Counts frames, not charges, and a frame in which both leap counts once.
            rushes += one.UsingSkill is HeavyBlow { leap: > 0 } || other.UsingSkill is HeavyBlow { leap: > 0 } ? 1 : 0;
            least = MathF.Min(least, MapPlane.Along(one.EntityTransform.Position - other.EntityTransform.Position).Length());
        }
        Assert.True(rushes > 0 && least > room, $"{least} m, {rushes} frames");
    }

    /// <summary>There is room for one before him. The others wait, but nobody waits below a wall that he can't climb.</summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(2.2f, true)]
    public void WhoeverFindsNoRoomAtHisPreyWaitsForIt(float height, bool givesUp)
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        EndSafeAreas();
        EndBeasts();
        var (stand, ahead) = Lane.Find(12);
        var right = Vector3.Cross(ahead, Vector3.UnitY);
        // With the next two walls this makes a stall that is open only ahead. The side walls are
        // 0.4 m thick and 1.1 m out, which leaves 1.8 m between them.
        Put(right * 1.1f, new(0.4f, 3, 5));
        Put(-right * 1.1f, new(0.4f, 3, 5));
        Put(ahead * -1.1f, new(3, 3, 0.4f));
        // The block is 3 m high, so its centre lies 1.5 m below the wanted top: at 2.2 m it is at
        // 0.7, and he stands level with the top.
        if (height > 0)
            Put(new Vector3(0, height - 1.5f, 0), new(1.8f, 3, 4.6f));
        Step(5);
        Hero.Teleport(stand + new Vector3(0, height, 0), Quaternion.Identity, false);
        Step(20);
        var pack = Enumerable.Range(0, Pack).Select(index => Release("CampGuard", stand + ahead * (8 + index))).ToArray();
        var gaveUp = false;
        for (var i = 0; i < 600; i++)
        {
            Hero.CurrentHp = Hero.MaxHp;
            Step(1, 1 / 30.0);
            // One frame in which any guard has another target, or none, is enough and isn't
            // forgotten.
            gaveUp |= pack.Any(guard => guard.GetTargetEntity() != Hero);
        }
        Assert.Equal(givesUp, gaveUp);

        // The offset is in the world's axes, while the size follows the lane: X across it, Z along
        // it.
        void Put(Vector3 aside, Vector3 size)
        {
            var wall = new GameObject("wall").Add<BoxCollider>();
            (wall.Size, wall.Transform.Position, wall.Transform.Rotation) = (size, stand + aside, Angles.LookRotation(ahead));
            wall.Add<RouteObstacle>();
        }
    }

    /// <summary>And nobody gets stuck before it: both step around.</summary>
    [Theory]
    [InlineData("Wolf", false)]
    [InlineData("CampGuard", true)]
    public void NobodyStrikesThroughATrunk(string kind, bool fightsBack)
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        TakeControls();
        EndSafeAreas();
        EndBeasts();
        var (stand, ahead) = Lane.Find(12, isWide: true);
        Hero.Teleport(stand, Angles.LookRotation(ahead), false);
        Step(20);
        // The trunk reaches from 0.4 to 1.2 m ahead and the foe starts at 1.8 m, so at first it
        // lies right between the two.
        var trunk = new GameObject("trunk").Add<CapsuleCollider>();
        (trunk.Radius, trunk.Height, trunk.Transform.Position) = (0.4f, 5, stand + ahead * 0.8f);
        trunk.Add<RouteObstacle>();
        Step(3);
        var foe = Release(kind, stand + ahead * 1.8f);
        var (bites, blows, through) = (0, 0, 0);
        Hero.onReceivedDamage += (_, _, _, _, _, _, _, _, _, _) => Note(ref bites);
        foe.onReceivedDamage += (_, _, _, _, _, _, _, _, _, _) => Note(ref blows);
        if (fightsBack)
            Engine.Devices.Keyboard.Set(Engine.Devices.Key.V, true);
        for (var i = 0; i < 240; i++)
        {
            (Hero.CurrentHp, foe.CurrentHp) = (Hero.MaxHp, foe.MaxHp);
            Step(1, 1 / 30.0);
        }
        // The comparison with 0 binds first: there must be blows if he fights back, and none if he
        // doesn't.
        Assert.True(through == 0 && bites > 0 && blows > 0 == fightsBack, $"{through} through it, {bites} bites, {blows} blows");

        // Runs at the moment of damage, while both still stand where the blow fell. The ray goes
        // from 1 m above his position and ends at the foe's distance, so a trunk behind the foe
        // doesn't count.
        void Note(ref int count)
        {
            var (from, way) = (Hero.EntityTransform.Position + Vector3.UnitY, foe.EntityTransform.Position - Hero.EntityTransform.Position);
            count++;
            through += Physics.Raycast(from, way.Normalized(), way.Length(), out var hit, 1, Triggers.Ignore) && hit.Collider == trunk ? 1 : 0;
        }
    }

    /// <summary>
    /// The smallest gap between any hit box and his body, taken as an upright line sampled every
    /// 0.2 m with 0.3 m around it. A box 0.25 m from the line gives -0.05, and one that holds a
    /// sample gives -0.3. A beast without hit boxes gives float.MaxValue, which leaves the caller's
    /// minimum alone.
    /// </summary>
    private static float FindGap(BaseMonsterCharacterEntity beast)
    {
        var least = float.MaxValue;
        foreach (var part in beast.GameObject.GetAllInChildren<DamageableHitBox>())
        {
            for (var height = 0.2f; height < 1.6f; height += 0.2f)
            {
                var at = Hero.EntityTransform.Position + new Vector3(0, height, 0);
                least = MathF.Min(least, Vector3.Distance(part.Get<Collider>()!.ClosestPoint(at), at) - BodyOfPlayer);
            }
        }
        return least;
    }
}
