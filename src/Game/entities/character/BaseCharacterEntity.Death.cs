namespace Torvane;

public abstract partial class BaseCharacterEntity
{
    // From its death until it has hit points again.
    private bool _hasDied;

    public override int CurrentHp
    {
        get => base.CurrentHp;
        set
        {
            _hasDied &= value < 1;
            base.CurrentHp = value;
        }
    }

    /// <summary>Brings the vitals back into their limits, and kills whoever has no hit points left.</summary>
    public void ValidateRecovery(EntityInfo instigator)
    {
        if (!IsServer)
            return;
        CurrentHp = Math.Clamp(CurrentHp, 0, Math.Max(0, MaxHp));
        CurrentMp = Math.Clamp(CurrentMp, 0, Math.Max(0, MaxMp));
        CurrentStamina = Math.Clamp(CurrentStamina, 0, Math.Max(0, MaxStamina));
        CurrentFood = Math.Clamp(CurrentFood, 0, Math.Max(0, MaxFood));
        CurrentWater = Math.Clamp(CurrentWater, 0, Math.Max(0, MaxWater));
        if (this.IsDead())
            Die(instigator);
    }

    /// <summary>The only way to <see cref="Killed"/>: one death may be noticed in several places.</summary>
    private void Die(EntityInfo killer)
    {
        if (!IsServer || _hasDied)
            return;
        _hasDied = true;
        Killed(killer);
    }

    /// <summary>What comes with a death.</summary>
    public virtual void Killed(EntityInfo lastAttacker)
    {
        StopRoutines();
        for (var i = buffs.Count - 1; i >= 0; i--)
        {
            if (!buffs[i].GetBuff().GetBuff().doNotRemoveOnDead)
                buffs.RemoveAt(i);
        }
        for (var i = summons.Count - 1; i >= 0; i--)
        {
            summons[i].UnSummon(this);
            summons.RemoveAt(i);
        }
        if (GameInstance.Singleton.clearSkillCooldownOnDead)
            skillUsages.Clear();
        CallAllOnDead();
    }

    public virtual void OnRespawn()
    {
        if (!IsServer)
            return;
        _lastGrounded = true;
        _lastGroundedPosition = EntityTransform.Position;
        RespawnGroundedCheckCountDown = RESPAWN_GROUNDED_CHECK_DURATION;
        RespawnInvincibleCountDown = MathF.Max(RESPAWN_INVINCIBLE_DURATION, HeavyBlow.FindTimeToLast(this)) + HeavyBlow.GetDelay(this) / 1000f; // a guest hears later that he lives, and is struck later
        CallAllOnRespawn();
    }

    protected override void OnTeleport(Vector3 position, Quaternion rotation)
    {
        base.OnTeleport(position, rotation);
        SetTargetEntity(null);
        _lastGroundedPosition = position; // it didn't fall there
        _lastGrounded = true;
    }
}
