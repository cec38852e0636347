using Torvane;

namespace Brevant;

/// <summary>Tells beginners the keys of a fight while they are in one, each until they use it by themselves.</summary>
public sealed class FightHint : Component
{
    private const int Enough = 6;

    [Authored] private int endLevel;
    [Authored] private GameObject strike = null!;
    [Authored] private GameObject roll = null!;

    private Practice striking = null!;
    private Practice rolling = null!;

    protected override void OnStarted() => (striking, rolling) = (new Practice("StrikesDone", Enough), new Practice("RollsDone", Enough));

    // Thumbs have controls that show what they do.
    protected override void OnFrame()
    {
        var player = GameInstance.PlayingCharacterEntity;
        var isFighting = player.Exists()
            && player.Level < endLevel
            && !player.IsDead()
            && player.PassengingVehicleEntity is null
            && !EnableForMobile.IsMobilePlatform()
            && BasePlayerCharacterController.Singleton is BrevantCharacterController controller
            && controller.Exists()
            && controller.IsHunted();
        strike.SetActive(isFighting && !striking.IsOver);
        roll.SetActive(isFighting && !rolling.IsOver);
        striking.Note(isFighting && player!.AttackComponent.IsAttacking);
        rolling.Note(isFighting && player!.UsingSkill is DodgeRollSkill);
    }
}
