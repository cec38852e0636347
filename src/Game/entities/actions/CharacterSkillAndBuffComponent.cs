/*
 * Cuts frame time into fixed steps and in each one handles the vehicle's buff, the summons, the
 * buffs and the skill cool-downs, in that order. What a source gives goes through Apply, which
 * keeps one CharacterRecoveryData per key, so that fractions and the rolled damage last from step
 * to step.
 */
namespace Torvane;

/// <summary>
/// On the server, ages buffs, summons and cool-downs, and gives what buffs give from time to time. An effect can end
/// others, or the character, so every entry is looked up again by its id before it is written back.
/// </summary>
public partial class CharacterSkillAndBuffComponent : BaseGameEntityComponent<BaseCharacterEntity>
{
    public const float SKILL_BUFF_UPDATE_DURATION = 0.1f;
    public const string KEY_VEHICLE_BUFF = "<VEHICLE_BUFF>";

    private readonly Dictionary<string, CharacterRecoveryData> _recoveryBuffs = [];
    private float _updatingTime;

    public override void EntityUpdate()
    {
        if (!CanUpdate())
            return;
        _updatingTime += Time.UnscaledDelta;
        // A frame of 0.25 seconds runs two steps and leaves about 0.05 for the next. The condition
        // is asked again each time because a step can kill the character.
        while (_updatingTime >= SKILL_BUFF_UPDATE_DURATION && CanUpdate())
        {
            _updatingTime -= SKILL_BUFF_UPDATE_DURATION;
            UpdateVehicleBuff();
            UpdateSummons();
            UpdateBuffs();
            UpdateSkillUsages();
        }
    }

    private bool CanUpdate() => Entity.IsServer && !Entity.IsRecaching && !Entity.IsDead();

    private void UpdateVehicleBuff()
    {
        if (Entity.PassengingVehicleEntity is not { } vehicle || !vehicle.Exists())
            return;
        var buff = vehicle.GetBuff();
        // The amounts are spread over the duration: at 5 seconds each step gives 0.1 / 5 = 0.02 of
        // them. A duration of zero is kept out of the division.
        if (buff.GetDuration() > 0)
            Apply(KEY_VEHICLE_BUFF, null, buff, SKILL_BUFF_UPDATE_DURATION / buff.GetDuration());
    }

    private void UpdateSummons()
    {
        var summons = Entity.Summons;
        for (var i = summons.Count - 1; i >= 0 && !Entity.IsDead(); i--)
        {
            // An effect applied in an earlier turn may have shortened the list.
            if (i >= summons.Count)
                continue;
            var summon = summons[i];
            if (summon.ShouldRemove())
            {
                _recoveryBuffs.Remove(summon.id);
                summons.RemoveAt(i);
                summon.UnSummon(Entity);
                continue;
            }
            summon.Update(SKILL_BUFF_UPDATE_DURATION);
            // Written back before the effect is applied, while the index surely still points to
            // this summon.
            summons[i] = summon;
            var buff = summon.GetBuff();
            if (buff.GetDuration() > 0)
                Apply(summon.id, null, buff, SKILL_BUFF_UPDATE_DURATION / buff.GetDuration());
        }
    }

    private void UpdateBuffs()
    {
        var buffs = Entity.Buffs;
        for (var i = buffs.Count - 1; i >= 0 && !Entity.IsDead(); i--)
        {
            if (i >= buffs.Count)
                continue;
            var buff = buffs[i];
            var calculated = buff.GetBuff();
            var updateDuration = calculated.GetBuff().updateDuration;
            var period = updateDuration > 0 ? updateDuration : 1;
            if (buff.ShouldRemove())
            {
                // A buff that ends between two due times still gives its share: with a period of 2
                // seconds and 0.5 on the timer, a quarter. Less than a hundredth of a second is
                // dropped.
                if (calculated.GetDuration() > 0 && buff.updateTimer >= 0.01f)
                    Apply(buff.id, buff, calculated, buff.updateTimer / period);
                _recoveryBuffs.Remove(buff.id);
                // Removed by value, since the last effect may have moved the entries and the index
                // with them.
                buffs.Remove(buff);
                continue;
            }
            buff.Update(SKILL_BUFF_UPDATE_DURATION);
            var isDue = calculated.GetDuration() >= 0 && buff.updateTimer >= period;
            // Subtracting keeps the overshoot, so that due times don't drift.
            if (isDue)
                buff.updateTimer -= period;
            // Has to precede the effect, which may remove this buff or others and make the index
            // stale.
            buffs[i] = buff;
            if (isDue)
                Apply(buff.id, buff, calculated, 1);
        }
    }

    private void UpdateSkillUsages()
    {
        // The buffs handled just before may have killed the character.
        if (Entity.IsDead())
            return;
        var usages = Entity.SkillUsages;
        for (var i = usages.Count - 1; i >= 0; i--)
        {
            var usage = usages[i];
            if (usage.ShouldRemove())
            {
                usages.RemoveAt(i);
                continue;
            }
            usage.Update(SKILL_BUFF_UPDATE_DURATION);
            usages[i] = usage;
        }
    }

    private void Apply(string key, CharacterBuff? buff, CalculatedBuff calculated, float rate)
    {
        // Setup adds to the rates and rolls the damage, so it runs only when the key is new.
        if (!_recoveryBuffs.TryGetValue(key, out var data))
        {
            data = new CharacterRecoveryData(Entity);
            data.SetupByBuff(buff, calculated);
            _recoveryBuffs[key] = data;
        }
        data.Apply(rate);
    }
}
