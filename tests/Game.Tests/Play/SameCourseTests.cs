/*
 * Plays the same fight twice in two fresh games and compares the courses, one line of text for
 * each step with place and health of both foes. A difference in any step fails the test.
 */
using Engine.Devices;

namespace Play;

/// <summary>What one game has drawn changes nothing in the next, or a test would hold or fail by what ran before it.</summary>
public sealed class SameCourseTests
{
    [Fact]
    public void WithTheSameChancesAFightGoesTheSameWayInEachGame()
    {
        var first = Fight.Watch();
        Assert.Equal(first, Fight.Watch());
        // Two fights in which nothing happens would be equal too.
        Assert.True(first.Distinct().Count() > 10, "nobody fights");
    }

    private sealed class Fight : PlayTest
    {
        public static List<string> Watch()
        {
            // Disposed on return, so the first game is over before the second begins.
            using var fight = new Fight();
            return fight.Play();
        }

        private List<string> Play()
        {
            PlayAlone(NewCharacter("Hunter", "Ada"));
            TakeControls();
            EndBeasts();
            EndSafeAreas();
            var (stand, ahead) = Lane.Find(20, true);
            Hero.Teleport(stand, Angles.LookRotation(ahead), false);
            Step(20);
            var foes = new[] { 7, 9 }.Select(away => Release("CampGuard", stand + ahead * away)).ToArray();
            var course = new List<string>();
            Keyboard.Set(Key.V, true);
            for (var i = 0; i < 300; i++)
            {
                // Healed before each step, so he can't die and end the fight early.
                Hero.CurrentHp = Hero.MaxHp;
                Step();
                course.Add(string.Join(" ", foes.Select(foe => $"{foe.EntityTransform.Position} {foe.CurrentHp}")));
            }
            Keyboard.Set(Key.V, false);
            return course;
        }
    }
}
