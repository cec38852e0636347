/*
 * Measures from which distance a foe that has no target yet still becomes a fight for an archer.
 * Approach grows the hero to the foe's level and tries four distances; Await repeats each trial
 * with the preparation, release and fighter of the rest of the class, and averages the trials in
 * which the foe got to him.
 */
namespace Play;

// An archer who stands and shoots at somebody who hasn't seen him: is there a fight, or only a target?
internal sealed partial class Bouts
{
    private static readonly int[] shotsFrom = [10, 14, 17, 20];

    public static int Approach(int times, string against)
    {
        Log.ToConsole = false;
        using var game = new Bouts("Hunter");
        Console.WriteLine("From so many metres: of so many foes came to the archer or hurt him, after how many arrows and seconds, and with how much of their life");
        foreach (var foe in against.Split(", "))
        {
            // Foes are written as "Wolf 3", separated by a comma and a space. Their levels should
            // rise, since Grow can't lower the hero's.
            var level = int.Parse(foe.Split(' ')[1]);
            game.Grow(level);
            foreach (var metres in shotsFrom)
                Console.WriteLine($"{foe}, {metres} m: {game.Await(foe.Split(' ')[0], level, metres, times)}");
        }
        return 0;
    }

    private string Await(string beast, int level, float metres, int times)
    {
        var (came, arrows, seconds, left, worst) = (0, 0, 0.0, 0f, 0);
        for (var i = 0; i < times; i++)
        {
            Prepare();
            Release(beast, level);
            var foe = foes[0];
            // Release has set the foe on the hero, so the target is taken away again. Then the foe
            // is moved to the exact distance, and its spawn position with it.
            foe.SetTargetEntity(null);
            foe.Teleport(stand + ahead * metres, Quaternion.Identity, false);
            foe.SetSpawnPosition(foe.EntityTransform.Position);
            Step(SharedRandom.Range(1, LatestStart));
            var (hits, begun) = (0, 0.0);
            foe.onReceivedDamage += (_, _, _, _, _, _, _, _, _, _) =>
            {
                // Only the first hit sets the time; later ones just count.
                begun = hits++ == 0 ? Time.Now : begun;
            };
            var start = Time.Now;
            // Ends when the foe dies, reaches arm's length or has hurt the hero at all, or when
            // 120 seconds are over.
            while (!foe.IsDead() && Hero.CurrentHp >= Hero.MaxHp && Fighter.DistanceTo(foe) > Fighter.ArmsLength && Time.Now - start < LongestFight)
            {
                fighter.Strike();
                Step();
            }
            // Counts a foe that came alive, in time and after at least one hit. Arrows, seconds
            // and life left are summed for these alone, so the averages below divide by them and
            // not by all trials.
            if (!foe.IsDead() && hits > 0 && Time.Now - start < LongestFight)
            {
                came++;
                arrows += hits;
                worst = Math.Max(worst, hits);
                seconds += Time.Now - begun;
                left += (float)foe.CurrentHp / foe.MaxHp;
            }
            RemoveFoes([.. foes]);
            foes.Clear();
        }
        return $"{came} of {times}, {(float)arrows / Math.Max(1, came):0.0} arrows (at most {worst}), {seconds / Math.Max(1, came):0.0} s, {left / Math.Max(1, came) * 100:0} %";
    }
}
