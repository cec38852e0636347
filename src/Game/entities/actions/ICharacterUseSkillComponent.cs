/*
 * Lets a character use skills, learnt or from an item, and tells others how far a cast has come. A
 * skill, a skill from an item and an interruption are three kinds of message, each with a Write
 * and a Read method for either direction that must agree on their content.
 */
using Engine.Net;

namespace Torvane;

public partial interface ICharacterUseSkillComponent
{
    BaseSkill? UsingSkill { get; }

    int UsingSkillLevel { get; }

    AimPosition UsingSkillAim { get; }

    /// <summary>For whom it is; 0 if for nobody.</summary>
    uint UsingSkillTarget { get; }

    bool IsCastingSkillCanBeInterrupted { get; }

    bool IsCastingSkillInterrupted { get; }

    float CastingSkillDuration { get; }

    /// <summary>
    /// Can end slightly below 0, so compare it with &gt; 0.
    /// </summary>
    float CastingSkillCountDown { get; }

    bool IsUsingSkill { get; }

    /// <summary>
    /// Lies in the future while a skill runs, and moves if the skill is cut short.
    /// </summary>
    double LastUseSkillEndTime { get; }

    float MoveSpeedRateWhileUsingSkill { get; }

    MovementRestriction MovementRestrictionWhileUsingSkill { get; }

    float UseSkillTotalDuration { get; set; }

    float[] UseSkillTriggerDurations { get; set; }

    /// <summary>
    /// A request that may be refused: not every skill can be interrupted, and a client has to leave
    /// it to the server.
    /// </summary>
    void InterruptCastingSkill();

    void CancelSkill();

    void ClearUseSkillStates();

    void UseSkill(int dataId, bool isLeftHand, uint targetObjectId, AimPosition aimPosition);

    /// <summary>
    /// Takes the place of the item in the inventory, not its id.
    /// </summary>
    void UseSkillItem(int itemIndex, bool isLeftHand, uint targetObjectId, AimPosition aimPosition);

    bool WriteClientUseSkillState(long writeTimestamp, NetWriter writer);

    bool WriteServerUseSkillState(long writeTimestamp, NetWriter writer);

    bool WriteClientUseSkillItemState(long writeTimestamp, NetWriter writer);

    bool WriteServerUseSkillItemState(long writeTimestamp, NetWriter writer);

    bool WriteClientUseSkillInterruptedState(long writeTimestamp, NetWriter writer);

    bool WriteServerUseSkillInterruptedState(long writeTimestamp, NetWriter writer);

    void ReadClientUseSkillStateAtServer(long peerTimestamp, NetReader reader);

    void ReadServerUseSkillStateAtClient(long peerTimestamp, NetReader reader);

    void ReadClientUseSkillItemStateAtServer(long peerTimestamp, NetReader reader);

    void ReadServerUseSkillItemStateAtClient(long peerTimestamp, NetReader reader);

    void ReadClientUseSkillInterruptedStateAtServer(long peerTimestamp, NetReader reader);

    void ReadServerUseSkillInterruptedStateAtClient(long peerTimestamp, NetReader reader);
}
