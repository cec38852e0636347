/*
 * Lets a character charge an attack, from StartCharge to StopCharge. Start and stop travel as
 * separate messages, each with its own pair of methods for either direction, and a pair must agree
 * on what is written and read.
 */
using Engine.Net;

namespace Torvane;

public partial interface ICharacterChargeComponent
{
    bool IsCharging { get; }

    /// <summary>
    /// Tells whether letting go now leads to an action or to nothing.
    /// </summary>
    bool WillDoActionWhenStopCharging { get; }

    float MoveSpeedRateWhileCharging { get; }

    MovementRestriction MovementRestrictionWhileCharging { get; }

    void ClearChargeStates();

    void StartCharge(bool isLeftHand);

    void StopCharge();

    bool WriteClientStartChargeState(long writeTimestamp, NetWriter writer);

    bool WriteServerStartChargeState(long writeTimestamp, NetWriter writer);

    bool WriteClientStopChargeState(long writeTimestamp, NetWriter writer);

    bool WriteServerStopChargeState(long writeTimestamp, NetWriter writer);

    void ReadClientStartChargeStateAtServer(long peerTimestamp, NetReader reader);

    void ReadServerStartChargeStateAtClient(long peerTimestamp, NetReader reader);

    void ReadClientStopChargeStateAtServer(long peerTimestamp, NetReader reader);

    void ReadServerStopChargeStateAtClient(long peerTimestamp, NetReader reader);
}
