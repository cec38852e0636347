namespace Torvane;

/// <summary>Whoever is attacked while he fells, digs or gathers defends himself, and then goes back to his work.</summary>
public partial class BrevantCharacterController
{
    // With the weapon set of his tool. Who gathers by himself finds what he was at again.
    private (byte Tools, HarvestableEntity? Plant)? _workPutDown;

    /// <summary>In automatic play.</summary>
    private bool IsDefendingHimself(BasePlayerCharacterEntity character)
    {
        if (autoCombat) // which finds them by itself
            return false;
        if (FindAttacker() is not { } attacker)
        {
            GoBackToWork(character);
            return IsChangingWeapons;
        }
        _workPutDown ??= (character.EquipWeaponSet, null);
        if (SelectedGameEntity is not BaseMonsterCharacterEntity foe || foe.IsHideOrDead() || !IsHunting(foe))
            SelectedEntity = attacker;
        UpdateAttackEnemy();
        return true;
    }

    /// <summary>At a tree or a boulder to which the player has sent him.</summary>
    private void PutWorkDown(BasePlayerCharacterEntity character)
    {
        if (autoCombat || autoHarvest)
            return;
        var attacker = FindAttacker();
        if (attacker is null && !_isFollowingTarget)
        {
            GoBackToWork(character);
        }
        else if (attacker is not null && _isFollowingTarget && TryGetAttackingEntity<IDamageableEntity>(out var work) && work.Entity is HarvestableEntity plant)
        {
            _workPutDown ??= (character.EquipWeaponSet, plant);
            FollowMark(attacker);
        }
    }

    // Beasts spring back for a moment.
    private BaseMonsterCharacterEntity? FindAttacker() =>
        FindHunter(_workPutDown is not null || autoHarvest && Time.Now - _lastHit < Breath ? float.PositiveInfinity : CloseFight);

    private void GoBackToWork(BasePlayerCharacterEntity character)
    {
        if (_workPutDown is not var (tools, plant) || IsChangingWeapons)
            return;
        GiveUpHunt();
        if (tools != character.EquipWeaponSet)
        {
            TakeInHand(tools);
            return;
        }
        _workPutDown = null;
        if (!plant.Exists() || plant.IsHideOrDead())
            return;
        SelectedEntity = plant;
        SetTarget(plant, TargetActionType.Attack, false);
        SetOutAfterIt();
    }
}
