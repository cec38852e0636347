using Engine.Net;

namespace Torvane;

public partial class DefaultCharacterReloadComponent : BaseNetworkedGameEntityComponent<BaseCharacterEntity>, ICharacterReloadComponent
{
    public int ReloadingAmmoAmount { get; protected set; }

    public bool IsReloading { get; protected set; }

    public double LastReloadEndTime { get; protected set; }

    public float MoveSpeedRateWhileReloading { get; protected set; }

    public MovementRestriction MovementRestrictionWhileReloading { get; protected set; }

    public float ReloadTotalDuration { get; set; }

    public float[] ReloadTriggerDurations { get; set; } = [];

    public virtual void CancelReload() => throw new NotImplementedException();

    public virtual void ClearReloadStates() => throw new NotImplementedException();

    public virtual void Reload(bool isLeftHand) => throw new NotImplementedException();

    public virtual bool WriteClientReloadState(long writeTimestamp, NetWriter writer) => throw new NotImplementedException();

    public virtual bool WriteServerReloadState(long writeTimestamp, NetWriter writer) => throw new NotImplementedException();

    public virtual void ReadClientReloadStateAtServer(long peerTimestamp, NetReader reader) => throw new NotImplementedException();

    public virtual void ReadServerReloadStateAtClient(long peerTimestamp, NetReader reader) => throw new NotImplementedException();
}
