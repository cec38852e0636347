/*
 * Plays by setting the mouse and keys as a person would, and learns what came of it from the
 * ammunition of the weapon in hand. Each frame it counts the last shot, lets go of everything,
 * picks a target and turns towards it. Every fourth frame it may also press one thing: the hotkey
 * of the right weapon, the scope, or the trigger, in that order of need.
 */
using Engine.Devices;

namespace Samples;

/// <summary>Plays a shooter with mouse and keys: what is near with the shotgun, what is far through the rifle's scope.</summary>
public sealed class Sharpshooter : SamplePlayer
{
    private const float ShotgunReach = 19;

    // Seconds with each weapon.
    private const double Turn = 30;

    private int frame;
    private int ammo;
    private int scopedShots;
    private int shotgunShots;

    public override bool HasDoneAll => Kills >= 15 && scopedShots >= 30 && shotgunShots >= 15;

    private static ShooterPlayerCharacterController Shooter => (ShooterPlayerCharacterController)BasePlayerCharacterController.Singleton!;

    private static bool IsZooming => Shooter.WeaponAbilityState == WeaponAbilityState.Activated;

    public override void Update()
    {
        frame++;
        // Comes before the buttons are touched, so that the scope is still as it was for the shot.
        CountShots();
        // Each key and button is let go before it is pressed again.
        Mouse.Set(MouseButton.Left, false);
        Mouse.Set(MouseButton.Right, false);
        Keyboard.Set(Key.Digit1, false);
        Keyboard.Set(Key.Digit2, false);
        // At 10 seconds 10 / 30 is below 1 and the rifle's turn; at 45 it is 1.5 and the
        // shotgun's; at 60 it starts over.
        var isFar = Time.Now / Turn % 2 < 1;
        if (FindTarget(isFar) is not { } target)
            return;
        var isAimed = Aim(target.EntityTransform.Position + Vector3.UnitY);
        // Aiming goes on in every frame, but a press is followed by three frames with everything
        // released. The weapon's key waits longer, for every 40th frame, which gives the change
        // time to finish.
        if (frame % 4 > 0)
            return;
        var weapon = isFar ? "Rifle" : "Shotgun";
        if (Hero.EquipWeapons.rightHand.GetItem()?.Name != weapon)
            Keyboard.Set(isFar ? Key.Digit1 : Key.Digit2, frame % 40 == 0);
        else if (isFar && Shooter.WeaponAbilityState == WeaponAbilityState.Deactivated)
            Mouse.Set(MouseButton.Right, true);
        else if (isAimed)
            Mouse.Set(MouseButton.Left, true);
    }

    public override string ToString() =>
        $"{base.ToString()}, {scopedShots} shots through the scope, {shotgunShots} with the shotgun, {Hero.EquipWeapons.rightHand.ammo} loaded";

    /// <summary>
    /// The comparison of distances is made first and then held against isFar: a monster 25 away
    /// fits only the rifle's turn, one 12 away only the shotgun's. Null if none fits.
    /// </summary>
    private static BaseMonsterCharacterEntity? FindTarget(bool isFar) =>
        Scenes.FindAll<BaseMonsterCharacterEntity>()
            .Where(monster => !monster.IsDead() && Distance(monster) > ShotgunReach == isFar)
            .MinBy(Distance);

    private static float Distance(BaseMonsterCharacterEntity monster) => Vector3.Distance(monster.EntityTransform.Position, Hero.EntityTransform.Position);

    /// <summary>Moves the mouse as far as the target is away from the crosshair.</summary>
    private static bool Aim(Vector3 point)
    {
        var camera = Shooter.CacheGameplayCameraController.CameraTransform!;
        var away = Angles.ToEuler(Angles.LookRotation(point - camera.Position)) - camera.Euler;
        var (right, down) = (Wrap(away.Y), Wrap(away.X));
        // At a scale of 1 a degree takes 10 pixels, at 0.5 it takes 20.
        var pixels = 10 / Shooter.CameraRotationSpeedScale;
        Mouse.MoveBy(new Vector2(right, -down) * pixels);
        // Judges the error from before this move, so a large turn is only confirmed in a later
        // frame.
        return MathF.Abs(right) + MathF.Abs(down) < 0.5f;

        // Takes the short way round: 350 degrees become -10.
        static float Wrap(float angle) => MathF.IEEERemainder(angle, 360);
    }

    private void CountShots()
    {
        var held = Hero.EquipWeapons.rightHand;
        // Only a loss of exactly one since the last frame is a shot: 8 to 7 counts, a reload from
        // 0 to 8 doesn't.
        if (held.ammo == ammo - 1)
        {
            scopedShots += IsZooming ? 1 : 0;
            shotgunShots += held.GetItem()?.Name == "Shotgun" ? 1 : 0;
        }
        ammo = held.ammo;
    }
}
