namespace Torvane;

// Who is hurt wants to see by whom, whether he has chosen him or not.
public partial class PlayerCharacterController
{
    private BaseCharacterEntity? _striker;

    private BaseGameEntity? FindShownTarget()
    {
        if (SelectedGameEntity is { } selected && IsShownAsTarget(selected))
            return selected;
        if (!_striker.Exists() || !IsFoughtBy(_striker))
            _striker = null;
        return _striker;
    }

    private void NoteStriker(
        HitBoxPosition position,
        Vector3 fromPosition,
        IGameEntity? attacker,
        CombatAmountType combatAmountType,
        int totalDamage,
        CharacterItem? weapon,
        BaseSkill? skill,
        int skillLevel,
        CharacterBuff? buff,
        bool isDamageOverTime
    ) => _striker = attacker?.Entity as BaseCharacterEntity ?? _striker;
}
