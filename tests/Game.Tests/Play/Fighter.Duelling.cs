namespace Play;

// Somebody who fights a friend, and presses his skills as soon as they are ready.
internal sealed partial class Fighter
{
    private const float ForBlades = 3.5f;

    private static double rolledFromRivalAt;

    public static void Duel(BasePlayerCharacterEntity rival)
    {
        if (Hero.IsStunned || Hero.UseSkillComponent.IsUsingSkill)
            return;
        if (Hero.EquipWeapons.GetRightHandWeaponItem()?.WeaponType?.RequireAmmoType is not null && DistanceTo(rival) < ForBlades && Time.Now - rolledFromRivalAt > BetweenRolls && Hero.CurrentStamina > 2 * ForRoll)
        {
            rolledFromRivalAt = Time.Now;
            Hero.UseSkill(BaseGameData.MakeDataId("DodgeRoll"), false, 0, AimPosition.CreatePosition(2 * Hero.EntityTransform.Position - rival.EntityTransform.Position));
        }
        else if (FindSkill(skill => skill.NeedsAmmo || DistanceTo(rival) < ForBlades) is { } ready)
            Use(ready, rival);
        else if (Controller.SelectedEntity != rival || !Controller.IsOnTheWay && !Hero.AttackComponent.IsAttacking)
            Controller.SetTarget(rival);
    }
}
