/*
 * Measures at the host how many of a guest's blows reach the foe they were aimed at when his line
 * is slow and loses packets. InviteFighter starts the host, finds a lane and invites one guest.
 * Fight then sets foes before him, lets him strike until enough blows are told, and compares his
 * own count with the damage events raised at the host. InviteFighter must come first, since Fight
 * stands him by the fields it fills.
 */
namespace Play;

/// <summary>What a guest sees his weapon meet is struck, however slow his line is.</summary>
public sealed class GuestBlowTests : TogetherTest
{
    private static readonly string[] weapons = ["IronSword", "HuntingKnife", "WarAxe", "Spear"];

    private Vector3 stand;
    private Vector3 ahead;

    /// <summary>By hand it tells how many blows of each weapon count over such a line, against one and two foes.</summary>
    public static int Run(int blows, double loss, int seed)
    {
        Log.ToConsole = false;
        using var trial = new GuestBlowTests();
        var guest = trial.InviteFighter(new(loss, 0.15, 0, seed));
        foreach (var weapon in weapons)
        {
            foreach (var foes in (int[])[1, 2])
            {
                var (met, counted, beside) = trial.Fight(guest, weapon, foes, blows);
                Console.WriteLine($"{weapon} against {foes}: {met} of {blows} blows met somebody, {counted} struck who was meant, {beside} who stood beside him");
            }
        }
        return 0;
    }

    [Fact]
    public void ASlowLineKeepsNoBlowFromItsTarget()
    {
        var guest = InviteFighter(new(0.15, 0.15, 0, 1));
        foreach (var weapon in (string[])["WarAxe", "Spear"])
        {
            var (met, counted, beside) = Fight(guest, weapon, 2, 20);
            Assert.InRange(met, 15, 20); // whoever charges past him is missed
            // With 18 blows met, 16 to 18 must have hurt the one he was sent against. More than 18
            // fails too, as then one blow would have counted twice.
            Assert.InRange(counted, met - 2, met);
            Assert.True(weapon != "Spear" || beside <= 1, $"{beside} blows struck who wasn't meant"); // he may step into one
        }
    }

    private GuestProcess InviteFighter(Line line)
    {
        Host();
        EndSafeAreas();
        EndBeasts();
        (stand, ahead) = Lane.Find(12, isWide: true);
        Line = line;
        var guest = Invite("Guardian", "Bob");
        Hero.Teleport(stand - ahead * 2, Quaternion.Identity, false);
        Hero.IsImmune = true;
        return guest;
    }

    private (int Met, int Counted, int Beside) Fight(GuestProcess guest, string weapon, int foes, int blows)
    {
        var fighter = guest.Character!;
        fighter.EquipWeapons = new() { rightHand = CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId(weapon)]) };
        fighter.Teleport(stand, Angles.LookRotation(ahead), false);
        // The cross product is level and at right angles to the lane, so the second foe stands one
        // unit beside the first.
        var aside = Vector3.Cross(ahead, Vector3.UnitY);
        var (counted, beside) = (0, 0);
        var pack = Enumerable.Range(0, foes).Select(i => Release(stand + ahead * 4 + aside * i, fighter)).ToArray();
        Live(1);
        // The guest's counts run on from fight to fight, so what they were before this one is
        // taken off later.
        var (struck, met) = (Count("blows"), Count("blows that met"));
        pack[0].onReceiveDamage += (_, _, _, _, _, _, _) => counted++;
        foreach (var other in pack.Skip(1))
            other.onReceiveDamage += (_, _, _, _, _, _, _) => beside++;
        guest.Tell($"fight on with {pack[0].ObjectId}");
        Until(() =>
        {
            // Full health on each check keeps both sides alive until he has told of enough blows.
            fighter.CurrentHp = fighter.MaxHp;
            foreach (var foe in pack)
                foe.CurrentHp = foe.MaxHp;
            return Count("blows") - struck >= blows;
        }, "he doesn't fight");
        guest.Tell("stand still");
        // Blows and news still on their way arrive in this time. Without it, the guest's count and
        // the host's could cover different blows.
        Live(3);
        foreach (var foe in pack)
            foe.NetworkDestroy();
        return (Count("blows that met") - met, counted, beside);

        // A guest who hasn't yet told of a count gives null, which is taken as 0.
        int Count(string state) => int.Parse(guest[state] ?? "0");
    }

    private BaseMonsterCharacterEntity Release(Vector3 place, BaseCharacterEntity enemy)
    {
        var foe = Put("CampGuard", place);
        foe.Level = 1;
        foe.InitStats();
        foe.SetSpawnPosition(place);
        foe.SetAttackTarget(enemy);
        return foe;
    }
}
