namespace Play;

// Somebody who fights a friend, and presses his skills as soon as they are ready. With a bow he also keeps away: he stops who comes near by a
// shot into the leg, rolls off and shoots on.
internal sealed partial class Fighter
{
    private const float ForBlades = 3.5f;
    private const float Nearly = 5;

    private static double rolledFromRivalAt;

    public static void Duel(BasePlayerCharacterEntity rival)
    {
        if (Hero.IsStunned || Hero.UseSkillComponent.IsUsingSkill)
            return;
        var isArcher = Hero.EquipWeapons.GetRightHandWeaponItem()?.WeaponType?.RequireAmmoType is not null;
        var isHeld = rival.IsStunned || rival.IsRooted;
        if (isArcher && DistanceTo(rival) < Nearly && !isHeld && FindSkill(skill => skill.Pins) is { } stop)
            Use(stop, rival);
        else if (isArcher && DistanceTo(rival) < ForBlades && Time.Now - rolledFromRivalAt > (isHeld ? 1 : BetweenRolls) && Hero.CurrentStamina > 2 * ForRoll)
        {
            rolledFromRivalAt = Time.Now;
            Hero.UseSkill(BaseGameData.MakeDataId("DodgeRoll"), false, 0, AimPosition.CreatePosition(2 * Hero.EntityTransform.Position - rival.EntityTransform.Position));
        }
        else if (FindSkill(skill => !skill.Pins && (skill.NeedsAmmo || DistanceTo(rival) < ForBlades)) is { } ready)
            Use(ready, rival);
        else if (Controller.SelectedEntity != rival || !Controller.IsOnTheWay && !Hero.AttackComponent.IsAttacking)
            Controller.SetTarget(rival);
    }
}
