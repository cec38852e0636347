namespace Torvane;

/// <summary>What all ways of delivering one attack's damage have in common.</summary>
internal readonly record struct DamageLaunch(
    BaseCharacterEntity Attacker,
    bool IsLeftHand,
    CharacterItem Weapon,
    int Seed,
    byte Trigger,
    byte Spread,
    Dictionary<DamageElement, MinMaxFloat> Amounts,
    BaseSkill? Skill,
    int SkillLevel,
    DamageHitDelegate? OnHit
)
{
    /// <summary>A server without a player of its own leaves the search for hits to the attacker's client.</summary>
    public bool IsHandledHere => Attacker.IsClient || Attacker.IsOwnedByServer;

    /// <summary>One hit for each living entity that may be harmed, however many boxes it has.</summary>
    public bool CanHit(DamageableHitBox box, EntityInfo info, HashSet<uint> hitObjects) =>
        box.GetObjectId() != Attacker.ObjectId
        && hitObjects.Add(box.GetObjectId())
        && !box.IsDead()
        && box.CanReceiveDamageFrom(info);

    public void Hit(DamageableHitBox box, EntityInfo info, Vector3 point)
    {
        if (Attacker.IsOwnedByServer || Attacker.IsServer && Attacker.IsOwnerClient)
            box.ReceiveDamage(Attacker.EntityTransform.Position, info, Amounts, Weapon, Skill, SkillLevel, Seed);
        OnHit?.Invoke(Seed, Trigger, Spread, box.GetObjectId(), box.Index, point);
    }
}
