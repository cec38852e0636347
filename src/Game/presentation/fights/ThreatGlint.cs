namespace Torvane;

/// <summary>
/// A glint at the head of whoever begins a blow at the player here. Of several, and by night, one sees in time whose turn it is, and that
/// it isn't for a friend.
/// </summary>
public sealed class ThreatGlint : Component
{
    [Authored] private GameEffect[] effects = [];

    private BaseMonsterCharacterEntity user = null!;
    private bool wasStriking;

    protected override void OnCreated() => user = Get<BaseMonsterCharacterEntity>()!;

    protected override void OnFrame()
    {
        if (!MainLoop.HasWindow)
            return;
        var isStriking = (user.AttackComponent.IsAttacking || user.UsingSkill is HeavyBlow)
            && GameInstance.PlayingCharacterEntity is { } player && user.GetTargetEntity() == player;
        if (isStriking && !wasStriking && user.Model.Exists())
            user.Model.InstantiateEffect(effects);
        wasStriking = isStriking;
    }
}
