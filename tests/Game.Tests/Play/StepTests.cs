/*
 * Checks that an attack doesn't root the attacker: he can back off during his own blow, his blows
 * reach a foe that walks away, and no weapon or attack skill of a playable character takes all his
 * speed. The first two are played frame by frame and measured; the last only reads game data.
 */
using Engine.Devices;

namespace Play;

public sealed class StepTests : PlayTest
{
    /// <summary>Slowly until the blow has landed, without turning away from whom it is for, then as fast as ever.</summary>
    [Theory]
    [InlineData("Guardian")]
    [InlineData("Hunter")]
    public void StepsObeyDuringOnesOwnBlow(string character)
    {
        PlayAlone(NewCharacter(character, "Ada"));
        TakeControls();
        EndSafeAreas();
        GoToTheSquare();
        Step(40);
        var (ahead, isLeftHand, blows) = (Hero.EntityTransform.Forward, false, 0);
        Hero.onAttackRoutine += (_, _, _, _, _, _, _) => blows++;
        Assert.True(Hero.Attack(ref isLeftHand));
        Keyboard.Set(Key.S, true);
        var slowest = float.PositiveInfinity;
        for (var frame = 0; frame < 120 && blows == 0; frame++)
        {
            var before = Hero.EntityTransform.Position;
            Step(1, 1 / 60.0);
            // Metres per frame times 60, divided by his normal speed: 0.04 m at 6 m/s gives 0.4.
            // The first frame and the one in which the blow lands don't count.
            if (frame > 0 && blows == 0)
                slowest = MathF.Min(slowest, Vector3.Distance(before, Hero.EntityTransform.Position) * 60 / Hero.CachedData.MoveSpeed);
        }
        Assert.Equal(1, blows);
        Assert.InRange(slowest, 0.25f, 0.6f);
        // The dot product of two unit vectors is 1 for the same direction and 0.95 at about 18
        // degrees; 1.01 leaves room for rounding.
        Assert.InRange(Vector3.Dot(ahead, Hero.EntityTransform.Forward), 0.95f, 1.01f);

        Step(15, 1 / 60.0);
        // The blow has landed but its animation goes on, so the full speed below is measured
        // during it and not after it.
        Assert.True(Hero.IsPlayingActionAnimation());
        var place = Hero.EntityTransform.Position;
        Step(3, 1 / 60.0);
        // Three frames at 60 a second are a twentieth of a second, hence the 20.
        Assert.InRange(Vector3.Distance(place, Hero.EntityTransform.Position) * 20 / Hero.CachedData.MoveSpeed, 0.9f, 1.1f);
        Keyboard.Set(Key.S, false);
    }

    /// <summary>At the pace of somebody who doesn't hurry.</summary>
    [Theory]
    [InlineData(30)]
    [InlineData(144)]
    public void ABlowCarriesAlongWithWhomeverWalksOff(int framesPerSecond)
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        TakeControls();
        EndSafeAreas();
        EndBeasts();
        var (stand, ahead) = Lane.Find(25);
        Hero.Teleport(stand, Angles.LookRotation(ahead), false);
        Step(40);
        var foe = Put("CampGuard", stand + ahead * 3);
        foe.Get<MonsterActivityComponent>()!.Enabled = false;
        Keyboard.IsPresent = true;
        var (blows, hits) = (0, 0);
        Hero.onAttackRoutine += (_, _, _, _, _, _, _) => blows++;
        foe.onReceivedDamage += (_, _, _, _, _, _, _, _, _, _) => (hits, foe.CurrentHp) = (hits + 1, foe.MaxHp);
        ((PlayerCharacterController)BasePlayerCharacterController.Singleton!).SetTarget(foe);
        // Six seconds at 3 m/s whatever the frame rate, 0.1 m per frame at 30. The foe ends 3 + 18
        // = 21 m from the start, within the lane of 25.
        for (var i = 0; i < 6 * framesPerSecond; i++)
        {
            foe.Teleport(foe.EntityTransform.Position + ahead * (3f / framesPerSecond), foe.EntityTransform.Rotation, false);
            Step(1, 1.0 / framesPerSecond);
        }
        // The last blow may still be on its way when the time is over, so one without a hit is
        // allowed.
        Assert.True(blows > 2 && hits >= blows - 1, $"{hits} of {blows}");
    }

    [Fact]
    public void NoWeaponAndNoAttackHoldsItsUserByTheFeet()
    {
        var weapons = GameInstance.Items.Values.OfType<WeaponItem>().Where(weapon => weapon.moveSpeedRateWhileAttacking <= 0).Select(item => item.Id);
        var skills = GameInstance.PlayerCharacters.Values.SelectMany(character => character.CacheSkillLevels.Keys)
            .Where(skill => skill.IsAttack && skill.moveSpeedRateWhileUsingSkill <= 0)
            .Select(skill => skill.Id);
        Assert.Equal([], weapons.Concat(skills));
    }
}
