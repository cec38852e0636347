using Engine.Devices;
using Engine.Space;

namespace Play;

public sealed class ArrowRainTests : PlayTest
{
    private const double Frame = 1 / 30.0;

    /// <summary>They run, rest or charge as it is pressed, and it comes down more than a second later.</summary>
    [Fact]
    public void ItMeetsNearlyAllWhoComeAtTheArcherWhetherHeStandsOrWalks()
    {
        PlayAlone(NewCharacter("Hunter", "Ada"));
        TakeControls();
        EndSafeAreas();
        EndBeasts();
        var rain = GameInstance.FindSkill("ArrowRain")!;
        Hero.Level = 4;
        Hero.Skills = [CharacterSkill.Create(rain, 1)];
        Hero.Hotkeys.Clear();
        Hero.Hotkeys.Add(new() { hotkeyId = "1", type = HotkeyType.Skill, relateId = rain.Id });
        var (stand, ahead) = Lane.Find(20, true);
        var (tries, misses) = (0, new List<string>());
        foreach (var steps in new Key?[] { null, Key.S, Key.D })
        {
            foreach (var kind in new[] { "CampGuard", "Wolf" })
            {
                foreach (var (distance, frames) in new[] { (12, 6), (12, 20), (16, 6), (16, 20) })
                {
                    tries++;
                    if (!IsHit(kind, distance, frames, steps))
                        misses.Add($"{kind} from {distance} m after {frames} frames, {steps}");
                }
            }
        }
        Assert.True(misses.Count <= tries / 5, string.Join("\n", misses));

        bool IsHit(string kind, int distance, int frames, Key? steps)
        {
            Hero.Teleport(stand, Angles.LookRotation(ahead), false);
            ((BrevantCharacterController)BasePlayerCharacterController.Singleton!).FollowCamera!.yRotation = Angles.ToEuler(Angles.LookRotation(ahead)).Y;
            Hero.SkillUsages.Clear();
            Hero.CurrentStamina = Hero.MaxStamina;
            Step(60, Frame);
            var (foe, isHit) = (Release(kind, stand + ahead * distance), false);
            foe.onReceivedDamage += (_, _, _, _, _, _, skill, _, _, _) => isHit |= skill == rain;
            Step(frames, Frame);
            Keyboard.Set(Key.Digit1, true);
            if (steps is { } key)
                Keyboard.Set(key, true);
            for (var i = 0; i < 160 && !isHit; i++)
            {
                Hero.CurrentHp = Hero.MaxHp;
                Step(1, Frame);
                Keyboard.Set(Key.Digit1, false);
            }
            if (steps is { } held)
                Keyboard.Set(held, false);
            foe.NetworkDestroy();
            return isHit;
        }
    }
}
