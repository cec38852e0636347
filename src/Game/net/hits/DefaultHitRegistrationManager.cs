using System.Globalization;
using Engine.Net;

namespace Torvane;

public partial class DefaultHitRegistrationManager : Component, IHitRegistrationManager
{
    /// <summary>Reports that come later than this after their attack are dropped.</summary>
    private const int MillisecondsToKeep = 10_000;

    private const int MostPending = 64;
    private const int MostEarlyReports = 8;
    private const double LongestEarly = 1;

    /// <summary>So far from a hit box a hit may still be.</summary>
    public float hitValidationBuffer = 2;

    private readonly Dictionary<string, HitValidateData> validatingHits = [];
    private readonly Dictionary<int, List<HitData>> registeringHits = [];

    // The owner's cast can end before the server's, when the message that began it came late.
    private readonly List<(double Time, uint AttackerId, HitRegisterMessage Message)> earlyReports = [];

    private static BaseGameNetworkManager Manager => BaseGameNetworkManager.Singleton!;

    public bool WillProceedHitRegByClient<T>(T? damageEntity, EntityInfo attackerInfo) where T : BaseDamageEntity =>
        damageEntity is MissileDamageEntity
        && damageEntity.Exists()
        && attackerInfo.TryGetEntity<BaseGameEntity>(out var attacker)
        && !attacker.IsOwnerClientOrOwnedByServer;

    public void PrepareHitRegValidatation(
        BaseGameEntity? attacker,
        int randomSeed,
        float[]? triggerDurations,
        byte fireSpread,
        DamageInfo damageInfo,
        Dictionary<DamageElement, MinMaxFloat>? damageAmounts,
        CharacterItem? weapon,
        BaseSkill? skill,
        int skillLevel)
    {
        if (!Manager.IsServer || !attacker.Exists() || triggerDurations is not { Length: > 0 } || damageInfo.damageType == DamageType.Throwable)
            return;
        if (damageInfo.damageType == DamageType.Custom && damageInfo.customDamageInfo?.ValidatedByHitRegistrationManager() != true)
            return;
        var data = CreateValidatingData(MakeValidateId(attacker.ObjectId, randomSeed));
        data.Attacker = attacker;
        data.TriggerDurations = triggerDurations;
        data.FireSpread = fireSpread;
        data.DamageInfo = damageInfo;
        data.DamageAmounts = damageAmounts ?? [];
        data.Weapon = weapon;
        data.Skill = skill;
        data.SkillLevel = skillLevel;
        RegisterEarly(attacker, randomSeed);
    }

    public bool IncreasePreparedDamageAmounts(
        BaseGameEntity? attacker,
        int randomSeed,
        Dictionary<DamageElement, MinMaxFloat>? increaseDamageAmounts,
        out Dictionary<DamageElement, MinMaxFloat>? resultDamageAmounts)
    {
        resultDamageAmounts = null;
        if (!Manager.IsServer || !attacker.Exists() || !validatingHits.TryGetValue(MakeValidateId(attacker.ObjectId, randomSeed), out var data))
            return false;
        if (increaseDamageAmounts is { Count: > 0 })
            data.DamageAmounts = GameDataHelpers.CombineDamages(data.DamageAmounts, increaseDamageAmounts);
        resultDamageAmounts = data.DamageAmounts;
        return true;
    }

    public void PrepareHitRegOrigin(BaseGameEntity attacker, int randomSeed, byte triggerIndex, byte spreadIndex, Vector3 position, Vector3 direction)
    {
        var data = CreateValidatingData(MakeValidateId(attacker.ObjectId, randomSeed));
        var origin = new HitOriginData { TriggerIndex = triggerIndex, SpreadIndex = spreadIndex, Position = position, Direction = direction };
        if (!data.Origins.TryAdd(MakeHitId(triggerIndex, spreadIndex), origin) || data.Pendings.Count == 0)
            return;
        var due = data.Pendings.FindAll(IsDue);
        data.Pendings.RemoveAll(IsDue);
        foreach (var hit in due)
            PerformValidation(attacker, data, randomSeed, hit);

        bool IsDue(HitData hit) => (hit.TriggerIndex, hit.SpreadIndex) == (triggerIndex, spreadIndex);
    }

    public void PrepareToRegister(int randomSeed, byte triggerIndex, byte spreadIndex, uint objectId, byte hitBoxIndex, Vector3 hitPoint)
    {
        if (!registeringHits.TryGetValue(randomSeed, out var hits))
            registeringHits.Add(randomSeed, hits = []);
        hits.Add(new HitData { TriggerIndex = triggerIndex, SpreadIndex = spreadIndex, ObjectId = objectId, HitBoxIndex = hitBoxIndex, HitPoint = hitPoint });
    }

    public void SendHitRegToServer()
    {
        foreach (var (randomSeed, hits) in registeringHits)
        {
            var message = new HitRegisterMessage { RandomSeed = randomSeed, Hits = hits };
            Manager.Client.Send(GameNetworkingConsts.HitRegistration, message, Delivery.ReliableOrdered, BaseGameEntity.STATE_DATA_CHANNEL);
        }
        registeringHits.Clear();
    }

    public void Register(BaseGameEntity? attacker, HitRegisterMessage message)
    {
        if (!Manager.IsServer || !attacker.Exists())
            return;
        if (!validatingHits.TryGetValue(MakeValidateId(attacker.ObjectId, message.RandomSeed), out var data))
        {
            KeepEarly(attacker.ObjectId, message);
            return;
        }
        foreach (var hit in message.Hits)
        {
            if (data.Origins.ContainsKey(MakeHitId(hit.TriggerIndex, hit.SpreadIndex)))
                PerformValidation(attacker, data, message.RandomSeed, hit);
            else if (data.Pendings.Count < MostPending)
                data.Pendings.Add(hit);
        }
    }

    public void ClearData()
    {
        validatingHits.Clear();
        registeringHits.Clear();
        earlyReports.Clear();
    }

    private void KeepEarly(uint attackerId, HitRegisterMessage message)
    {
        earlyReports.RemoveAll(static report => Time.UnscaledNow - report.Time >= LongestEarly);
        if (earlyReports.Count(report => report.AttackerId == attackerId) < MostEarlyReports)
            earlyReports.Add((Time.UnscaledNow, attackerId, message));
    }

    private void RegisterEarly(BaseGameEntity attacker, int randomSeed)
    {
        for (var i = 0; i < earlyReports.Count; i++)
        {
            var (time, attackerId, message) = earlyReports[i];
            if (attackerId != attacker.ObjectId || message.RandomSeed != randomSeed)
                continue;
            earlyReports.RemoveAt(i--);
            if (Time.UnscaledNow - time < LongestEarly)
                Register(attacker, message);
        }
    }

    private bool PerformValidation(BaseGameEntity attacker, HitValidateData data, int randomSeed, HitData hit)
    {
        // Without an attack of the server's own there is nothing that could hurt.
        if (!attacker.Exists() || !data.Attacker.Exists() || !Manager.Assets.TryGetSpawnedObject(hit.ObjectId, out DamageableEntity? target))
            return false;
        var hitId = MakeHitId(hit.TriggerIndex, hit.SpreadIndex);
        var hitObjectId = MakeHitObjectId(hit.TriggerIndex, hit.SpreadIndex, hit.ObjectId);
        var count = data.HitsCount.GetValueOrDefault(hitId);
        if (hit.HitBoxIndex >= target.HitBoxes.Length || IsSpent(data.DamageInfo, count) || data.HitObjects.Contains(hitObjectId))
            return false;
        var hitBox = target.HitBoxes[hit.HitBoxIndex];
        if (!IsHit(hit, hitBox) || !IsInReach(attacker, hit, data.DamageInfo))
            return false;
        hitBox.ReceiveDamage(
            attacker.EntityTransform.Position, attacker.GetInfo(), data.DamageAmounts, data.Weapon, data.Skill, data.SkillLevel, randomSeed);
        data.HitsCount[hitId] = count + 1;
        data.HitObjects.Add(hitObjectId);
        return true;
    }

    // A missile that doesn't explode ends in whom it hits.
    private static bool IsSpent(DamageInfo damageInfo, int hits) =>
        damageInfo.IsHitReachedMax(hits)
        || hits > 0 && damageInfo is { damageType: DamageType.Missile, missileDamageEntity: not { explodeDistance: > 0 } };

    // Wherever the attacker's client may have seen the box: what it sees is old, and so is its report when it comes. Nobody
    // gains by that, because who lies could as well name the place where the box is now.
    private bool IsHit(HitData hit, DamageableHitBox hitBox) => hitBox.HasBeenNear(hit.HitPoint, hitValidationBuffer);

    // Generous, for both may have run since. Written so that no number is out of reach.
    private bool IsInReach(BaseGameEntity attacker, HitData hit, DamageInfo damageInfo)
    {
        var reach = damageInfo.damageType switch
        {
            DamageType.Melee => damageInfo.hitDistance,
            DamageType.Custom => damageInfo.customDamageInfo!.GetDistance(),
            _ => damageInfo.missileDistance,
        };
        return Vector3.Distance(attacker.EntityTransform.Position, hit.HitPoint) <= reach * 1.25f + hitValidationBuffer * 2;
    }

    private HitValidateData CreateValidatingData(string id)
    {
        if (!validatingHits.TryGetValue(id, out var data))
        {
            validatingHits.Add(id, data = new HitValidateData());
            DelayRemoveValidatingData(id, data).Forget();
        }
        return data;
    }

    private async Task DelayRemoveValidatingData(string id, HitValidateData data)
    {
        await Wait.UnscaledMilliseconds(MillisecondsToKeep);
        if (validatingHits.TryGetValue(id, out var known) && known == data)
            validatingHits.Remove(id);
    }

    private static string MakeValidateId(uint attackerId, int randomSeed) => string.Create(CultureInfo.InvariantCulture, $"{attackerId}_{randomSeed}");

    private static string MakeHitId(byte triggerIndex, byte spreadIndex) => string.Create(CultureInfo.InvariantCulture, $"{triggerIndex}_{spreadIndex}");

    private static string MakeHitObjectId(byte triggerIndex, byte spreadIndex, uint objectId) =>
        string.Create(CultureInfo.InvariantCulture, $"{triggerIndex}_{spreadIndex}_{objectId}");
}
