/*
 * Runs characters through their daily tasks: where they walk, what they carry, when they vanish
 * and how they keep out of a talk or a fight. Each test gives a GameObject a ModelView, a
 * ClipPlayer and a DailyLife with tasks, then steps the engine through Step or Run and reads
 * positions, clips and visibility. MainLoop.HasWindow is on while a test runs and is put back at
 * its end, because it is static and outlives the test. The same holds for PlayersFight.Place.
 */
using Engine.Pictures;

namespace Presentation;

public class DailyLifeTests : EngineTest
{
    [Fact]
    public void Everybody_goes_about_his_day_and_nobody_vanishes_while_he_is_looked_at()
    {
        MainLoop.HasWindow = true;
        var day = new GameObject("Day").Add<SampleDayNightTimeApplyer>();
        // The time of day is a share of 24 hours, so noon is 0.5. It falls within the first task's
        // 6 to 20.
        day.timeOfDayPercent = 12 / 24f;
        var porter = new GameObject("Porter");
        var view = porter.Add<ModelView>();
        view.Model = new Model();
        porter.Add<ClipPlayer>();
        var (walk, stand) = (new AnimationClip { length = 1, speed = 1 }, new AnimationClip { length = 1 });
        var carry = new Deed { clip = stand, walk = walk, walkBack = walk, load = new GameObject("Sack") };
        porter.Add<DailyLife>().tasks =
        [
            new() { does = carry, from = 6, to = 20, way = [new(0, 0), new(3, 0)], pause = 1, speed = 2 },
            new() { does = new Deed { clip = stand }, from = 22, to = 4, way = [new(7, 7)] },
        ];
        Step();
        var sack = porter.Transform.Find("Sack")!.GameObject;
        Assert.True(sack.ActiveSelf);
        // The way takes 1.5 s, so half of the one second pause has passed when he is checked. He
        // has put down his load by then.
        Run(2); // 3 m at 2 m/s
        Assert.True(Vector3.Distance(porter.Transform.Position, new Vector3(3, 0, 0)) < 0.3f);
        Assert.False(sack.ActiveSelf);
        // The pause ends 2.5 s after the start and the way back at 4 s. At 4.5 s he rests at the
        // beginning.
        Run(2.5f);
        Assert.True(porter.Transform.Position.Length() < 0.3f);

        // Nothing is to be done between 20 and 22 o'clock, so he should vanish, but not in a frame
        // in which he is seen.
        day.timeOfDayPercent = 21 / 24f;
        view.MarkSeen();
        Step();
        Assert.False(view.IsForcedOff);
        Run(0.2f);
        Assert.True(view.IsForcedOff);
        // The second task runs from 22 to 4, past midnight, so 1 o'clock belongs to it. He appears
        // at its place within one step; a way's second number is Z.
        day.timeOfDayPercent = 1 / 24f;
        Step();
        Assert.Equal((false, new Vector3(7, 0, 7)), (view.IsForcedOff, porter.Transform.Position));
        MainLoop.HasWindow = false;
    }

    [Theory]
    [InlineData(true, 2, 4)]
    [InlineData(false, 0, 1)]
    public void Nobody_walks_through_the_picture_of_a_talk_or_into_a_fight(bool isTalk, float nearest, float farthest)
    {
        MainLoop.HasWindow = true;
        var guard = new GameObject("Guard");
        guard.Add<ModelView>().Model = new Model();
        guard.Add<ClipPlayer>();
        var patrol = new Deed { clip = new AnimationClip { length = 1 }, walk = new AnimationClip { length = 1, speed = 1 } };
        var life = guard.Add<DailyLife>();
        (life.tasks, life.folk) = ([new() { does = patrol, way = [new(0, 0), new(12, 0)], pause = 1, speed = 2 }], new Folk());
        var camera = new GameObject("Camera").Add<Camera>();
        var (hero, cook) = (new GameObject("Hero"), new GameObject("Cook"));
        (hero.Transform.Position, cook.Transform.Position) = (new(6, 0, -1), new(6, 0, 1));
        // At 2 m/s he is about 2 m along, well before the two who stand at 6.
        Run(1); // he is under way
        camera.Talk = isTalk ? (hero.Transform, cook.Transform) : null;
        PlayersFight.Place = isTalk ? null : hero.Transform.Position;
        // Undisturbed he would reach 12 within this time. A talk makes him stop short of the line
        // between the two, a fight sends him back to where he started.
        Run(8);
        Assert.InRange(guard.Transform.Position.X, nearest, farthest);
        (camera.Talk, PlayersFight.Place) = (null, null);
        // Six seconds are enough for the 12 m that may be left once talk or fight is over.
        Run(6);
        Assert.InRange(guard.Transform.Position.X, 9, 12.1f);
        MainLoop.HasWindow = false;
    }

    [Fact]
    public void Neighbours_in_a_crowd_move_each_in_his_own_way()
    {
        MainLoop.HasWindow = true;
        var crowd = new GameObject("Crowd");
        // All three guests share this deed, which offers three clips in all: its own and two
        // others.
        var cheer = new Deed { clip = new AnimationClip { length = 1 }, others = [new AnimationClip { length = 1 }, new AnimationClip { length = 1 }] };
        var players = new ClipPlayer[3];
        for (var i = 0; i < players.Length; i++)
        {
            var guest = new GameObject("Guest", crowd);
            guest.Add<ModelView>().Model = new Model();
            players[i] = guest.Add<ClipPlayer>();
            guest.Add<DailyLife>().tasks = [new() { does = cheer }];
        }
        Step();
        Assert.Equal(3, players.Select(player => player.Clip).Distinct().Count());
        // Needed beside the count, since null would pass as one of three distinct values.
        Assert.DoesNotContain(null, players.Select(player => player.Clip));
        MainLoop.HasWindow = false;
    }

    /// <summary>
    /// Steps until at least the given time has passed, rounded up to whole frames.
    /// </summary>
    private static void Run(float seconds)
    {
        for (var i = 0f; i < seconds; i += Time.Delta)
            Step();
    }
}
