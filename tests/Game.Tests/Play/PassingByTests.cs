/*
 * Has the hero run straight through four foes, eighteen times, without looking at them. Two sums
 * are kept over all runs: the life he lost, and the foes who were open at some moment. He must pay
 * for it, but not with his life on average, and must rarely be offered an opening.
 */
using Engine.Devices;

namespace Play;

/// <summary>What becomes of whoever just runs on, and looks at nobody.</summary>
public sealed class PassingByTests : PlayTest
{
    private const int Times = 18; // only every fourth time a wolf gets hold of him

    [Theory]
    [InlineData("CampGuard")]
    [InlineData("Wolf")]
    public void WhoRunsThroughAPackIsStruckAndFindsHardlyAnybodyOpen(string kind)
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        TakeControls();
        EndSafeAreas();
        EndBeasts();
        var (stand, ahead) = Lane.Find(30, isWide: true);
        var (lost, openings) = (0f, 0);
        for (var i = 0; i < Times; i++)
        {
            Hero.Teleport(stand, Angles.LookRotation(ahead), false);
            Step(40);
            // They stand 9, 12, 15 and 18 ahead, in turn 2 to the left and 2 to the right of his
            // way.
            var pack = Enumerable.Range(0, 4).Select(at => Release(kind, stand + ahead * (9 + 3 * at) + Hero.EntityTransform.Right * (at % 2 * 4 - 2))).ToList();
            // The head start grows from 1 to 52 steps, so that he meets the pack at a different
            // moment in each run.
            Step(1 + 3 * i);
            // The key runs him where the camera looks, so it is turned along the lane: for a lane
            // along x that is 90 degrees.
            Scenes.FindFirst<FollowCameraControls>()!.yRotation = float.RadiansToDegrees(MathF.Atan2(ahead.X, ahead.Z));
            Keyboard.Set(Key.W, true);
            var open = new HashSet<BaseMonsterCharacterEntity>();
            for (var frame = 0; frame < 200 && Vector3.Dot(Hero.EntityTransform.Position - stand, ahead) < 30; frame++)
            {
                // Healed before each step and measured after it, so each loss is counted once and
                // he survives to the end of the lane.
                Hero.CurrentHp = Hero.MaxHp;
                Step();
                lost += 1 - (float)Hero.CurrentHp / Hero.MaxHp;
                open.UnionWith(pack.Where(foe => foe.IsOpen));
            }
            Keyboard.Set(Key.W, false);
            openings += open.Count;
            pack.ForEach(foe => foe.NetworkDestroy());
        }
        Assert.InRange(lost / Times, 0.01f, 0.8f);
        // A foe counts once a run, however long it is open: at most 9 of the 72.
        Assert.InRange(openings, 0, Times / 2);
    }
}
