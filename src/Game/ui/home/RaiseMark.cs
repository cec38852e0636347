using Torvane;

namespace Brevant;

/// <summary>Marks a room that could be raised right now.</summary>
public sealed class RaiseMark : Component
{
    private const float SecondsBetweenLooks = 0.5f;

    [Authored] private UICharacterSkill room = null!;
    [Authored] private GameObject mark = null!;

    private double next;

    /// <summary>Nothing else is being built, and all that it takes is there.</summary>
    public static bool CanRaise(CharacterSkill? room) =>
        room?.GetSkill() is HomeSkill skill && GameInstance.PlayingCharacterEntity is BasePlayerCharacterEntity { BuildRoomId: 0 } player
        && room.level < skill.maxLevel && !(skill == GameInstance.HouseData && player.GetOverallHomeSkillLevel() < room.level)
        && skill.CanLevelUp(player, room.level, out _);

    protected override void OnFrame()
    {
        if (Time.Now < next)
            return;
        next = Time.Now + SecondsBetweenLooks;
        mark.SetActive(CanRaise(room.Data.characterSkill));
    }
}
