namespace Torvane;

/// <summary>
/// A click on what the weapon in hand doesn't harvest: no arrow fells a tree, and no sword picks berries. The character goes there
/// all the same and picks it, if he knows how, or takes his tool for it, else he says what it takes.
/// </summary>
public partial class BrevantCharacterController
{
    private const float ArmsLength = 1.5f;

    private double _toolAskedAt = double.NegativeInfinity;

    public override void AttackOrMoveToEntity(IDamageableEntity entity, float distance, int layerMask)
    {
        if (IsWorkInVain(entity))
            DoActionOrMoveToEntity((HarvestableEntity)entity.Entity, ArmsLength, PickTarget);
        else
            Work(entity, distance, layerMask);
    }

    private void Work(IDamageableEntity entity, float distance, int layerMask)
    {
        if (entity.Entity is HarvestableEntity && !autoHarvest)
            _triedTool = default; // it has come
        base.AttackOrMoveToEntity(entity, distance, layerMask);
    }

    // Made once, because following goes on frame by frame.
    private Action PickTarget => field ??= () =>
    {
        if (TryGetAttackingEntity<IDamageableEntity>(out var target) && target.Entity is HarvestableEntity plant)
            Pick(plant);
    };

    private bool IsWorkInVain(IDamageableEntity target) =>
        target.Entity is HarvestableEntity plant && !Tools.IsInHandFor(plant, PlayingCharacterEntity!);

    private void Pick(HarvestableEntity plant)
    {
        var character = PlayingCharacterEntity!;
        if (FindSkillFor(plant, character) is not { } skill)
        {
            if (IsToolComing(character, plant))
                return;
            (_isFollowingTarget, _triedTool) = (false, default);
            TellWhatItTakes(plant);
        }
        else if (!IsWaitingFor(skill) && character.IndexOfSkillUsage(SkillUsageType.Skill, skill.DataId) < 0)
        {
            TurnCharacterToEntity(plant);
            _pickedPlant = plant;
            _isFollowingTarget = character.UseSkill(skill.DataId, _isLeftHandAttacking, plant.ObjectId, default);
            if (!_isFollowingTarget)
                IsInSafeArea(); // and says so
        }
    }

    // From the bag it comes by way of a weapon set.
    private bool IsToolComing(BasePlayerCharacterEntity character, HarvestableEntity plant)
    {
        if (TakeOtherTool(character, plant))
            _toolAskedAt = Time.UnscaledNow;
        return IsChangingWeapons || Time.UnscaledNow - _toolAskedAt < PressLasts;
    }

    private static BaseSkill? FindSkillFor(HarvestableEntity plant, BasePlayerCharacterEntity character)
    {
        foreach (var work in plant.harvestable.skillHarvestEffectivenesses)
        {
            if (work.skill.Exists() && character.CachedData.Skills.GetValueOrDefault(work.skill) > 0)
                return work.skill;
        }
        return null;
    }
}
