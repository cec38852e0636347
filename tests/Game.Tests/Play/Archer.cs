namespace Play;

/// <summary>Clicks on somebody and lets the character shoot, once.</summary>
public static class Archer
{
    /// <summary>Draws, but then uses a skill, once.</summary>
    public static async Task ChangeHisMind(BaseCharacterEntity target)
    {
        var hero = GameInstance.PlayingCharacterEntity!;
        var controller = (PlayerCharacterController)BasePlayerCharacterController.Singleton!;
        controller.SetTarget(target);
        await Wait.Until(() => hero.AttackComponent.IsAttacking);
        await Wait.Milliseconds(150);
        controller.UseHotkey(HotkeyType.Skill, "PowerShot", default);
        await Wait.Until(() => hero.UseSkillComponent.IsUsingSkill);
        controller.ClearTarget(false);
    }

    /// <summary>Rolls away from a power shot, so long after it began.</summary>
    public static async Task RollAway(BaseCharacterEntity target, int milliseconds)
    {
        var hero = GameInstance.PlayingCharacterEntity!;
        var controller = (PlayerCharacterController)BasePlayerCharacterController.Singleton!;
        controller.SetTarget(target);
        controller.UseHotkey(HotkeyType.Skill, "PowerShot", default);
        await Wait.Until(() => hero.UseSkillComponent.IsUsingSkill);
        await Wait.Milliseconds(milliseconds);
        controller.UseHotkey(HotkeyType.Skill, "DodgeRoll", default);
        await Wait.Until(() => hero.UseSkillComponent.UsingSkill is DodgeRollSkill);
        controller.ClearTarget(false);
    }

    public static void Shoot(BaseCharacterEntity target)
    {
        var hero = GameInstance.PlayingCharacterEntity!;
        var controller = (PlayerCharacterController)BasePlayerCharacterController.Singleton!;
        controller.SetTarget(target);
        hero.onAttackRoutine += Rest;

        void Rest(bool isLeftHand, CharacterItem? weapon, int seed, byte trigger, DamageInfo damage, Dictionary<DamageElement, MinMaxFloat> amounts,
            AimPosition aim)
        {
            hero.onAttackRoutine -= Rest;
            controller.ClearTarget(false);
        }
    }
}
