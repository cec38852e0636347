using Engine.Net;

namespace Torvane;

public partial class DefaultCharacterChargeComponent : BaseNetworkedGameEntityComponent<BaseCharacterEntity>, ICharacterChargeComponent
{
    public bool IsCharging { get; protected set; }

    public bool WillDoActionWhenStopCharging { get; protected set; }

    public float MoveSpeedRateWhileCharging { get; protected set; }

    public MovementRestriction MovementRestrictionWhileCharging { get; protected set; }

    public virtual void ClearChargeStates() => throw new NotImplementedException();

    public virtual void StartCharge(bool isLeftHand) => throw new NotImplementedException();

    public virtual void StopCharge() => throw new NotImplementedException();

    public virtual bool WriteClientStartChargeState(long writeTimestamp, NetWriter writer) => throw new NotImplementedException();

    public virtual bool WriteServerStartChargeState(long writeTimestamp, NetWriter writer) => throw new NotImplementedException();

    public virtual bool WriteClientStopChargeState(long writeTimestamp, NetWriter writer) => throw new NotImplementedException();

    public virtual bool WriteServerStopChargeState(long writeTimestamp, NetWriter writer) => throw new NotImplementedException();

    public virtual void ReadClientStartChargeStateAtServer(long peerTimestamp, NetReader reader) => throw new NotImplementedException();

    public virtual void ReadServerStartChargeStateAtClient(long peerTimestamp, NetReader reader) => throw new NotImplementedException();

    public virtual void ReadClientStopChargeStateAtServer(long peerTimestamp, NetReader reader) => throw new NotImplementedException();

    public virtual void ReadServerStopChargeStateAtClient(long peerTimestamp, NetReader reader) => throw new NotImplementedException();
}
